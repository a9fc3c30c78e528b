import { beside, button, entry, image, label, page, redDot, scene, sheet, sideBySide } from '../../../kit';
import { touchable } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const ART = 'ui/arenaMerge/img';
const PARTS = 'db://assets/abdesigns/ui/arenaMerge/item';

/*
 * The merged arena during a season: the player's grade, and below it the tasks and chests of the day.
 */

const timeLb = label({ name: 'time', style: 'amount' });
const rankTopNode = node({ name: 'first', at: [0, -172] }).with('AddPrefabComp', {
  prefabUrl: `${PARTS}/rankTop.prefab`,
});
const taskBoxNode = node({ name: 'chests', at: [24, -330] }).with('AddPrefabComp', {
  prefabUrl: `${PARTS}/arenaMergeTaskBox.prefab`,
});

const gradeIcon = image(`${ART}/chjjc_dw_01`, { name: 'grade', scale: 1.7 });
const btnGrade = touchable({ name: 'grades', at: [0, 130], size: [260, 230] }, gradeIcon);
const gradeName = image(`${ART}/hcjjc_dw_word_01`, { name: 'gradeName', at: [0, 4], scale: 0.86 });

const dotted = (icon: string, text: string, at: readonly [number, number], redName: string) => {
  const dot = redDot({ at: [28, 28] });
  dot.with('RedNodeComp', { redName });
  return entry(icon, text, { at }).add(dot);
};
const btnRank = entry(`${ART}/ranking`, '排行', { at: [-300, 224] });
const btnReward = dotted(`${ART}/gift`, '奖励', [-300, 112], 'arenaMergeTaskGrade');
const btnRecord = entry(`${ART}/records`, '战报', { at: [300, 224] });

const figure = (title: string, x: number) => {
  const value = label({ name: 'value', style: 'sum', fontSize: 34, at: [0, -18] });
  const piece = node({ at: [x, -126] }, [label({ text: title, style: 'caption', at: [0, 20] }), value]);
  return [piece, value] as const;
};
const [[rank, rankNum], [points, score], [battles, battleNum]] = [
  figure('我的排名', -210),
  figure('赛季积分', 0),
  figure('今日战斗', 210),
];

const btnEmbattle = button('blue', { name: 'lineUp', text: '布阵', width: 180, at: [-146, -4] });
const btnMatch = button('yellow', { name: 'match', text: '匹配', width: 350, at: [144, -4] });

export default page(
  {
    title: 7104101,
    help: 3140041,
    head: [
      sideBySide({ at: [190, -42], gap: 8 }, [
        label({ text: '赛季倒计时：', style: 'name', fontSize: 23 }),
        timeLb,
      ]),
      rankTopNode,
    ],
    scene: scene({ ground: `${ART}/stands`, height: 640 }, [
      image('ui/common/winners/light', { anchor: [0.5, 0], at: [0, 0] }),
      btnGrade,
    ]),
    foot: [btnEmbattle, btnMatch],
  },
  [
    beside({}, [btnRank, btnReward, btnRecord]),
    sheet({ height: 452 }, [gradeName, rank, points, battles, taskBoxNode]),
  ],
).with('arenaMerge/UIArenaMergeMain', {
  rankTopNode,
  taskBoxNode,
  timeLb,
  score,
  gradeName,
  gradeIcon,
  battleNum,
  rankNum,
  btnGrade,
  btnMatch,
  btnEmbattle,
  btnRank,
  btnReward,
  btnRecord,
});
