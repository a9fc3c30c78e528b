import {
  atTop,
  button,
  entry,
  image,
  label,
  page,
  redDot,
  SCREENS,
  sheet,
  sideBySide,
  view,
} from '../../../kit';
import { gradeBadge, rankPanel, scoreLabel } from './pieces';

/* The peak arena: the player's grade, and below it the rankings. */

const SIGNS = 'ui/icon/sys_icon';

const uiGradeNo = gradeBadge({ at: [0, 66], scale: 1.5 });
const gradeIcon = image('ui/common/grade/dfjj_dw_word_01', { name: 'title', at: [0, -72], scale: 0.62 });
const uiScore = scoreLabel({ style: 'amount', fontSize: 28, at: [0, -116] });

const showTime = label({ name: 'time', style: 'amount' });
const time = sideBySide({ name: 'left', at: [190, -42], gap: 6 }, [
  label({ text: '赛季倒计时：', style: 'name', fontSize: 23 }),
  showTime,
]);
const btnBZ = entry(`${SIGNS}/sys_26`, '霸主', { name: 'champions', at: [-308, -144] });
const btnBattleRecord = entry(`${SIGNS}/sys_6`, '战报', { name: 'records', at: [-308, -240] });
const btnTask = entry(`${SIGNS}/sys_48`, '任务', { name: 'tasks', at: [308, -144] });
const dot = redDot({ at: [28, 28] });
dot.with('RedNodeComp', { redName: 'arenaPeakTask' });
btnTask.add(dot);
const btnShop = entry(`${SIGNS}/sys_13`, '商店', { name: 'shop', at: [308, -240] });
const btnEmbattle = button('blue', { name: 'teams', text: '布阵', width: 200, at: [-126, -4] });
const btnBattle = button('yellow', { name: 'fight', text: '挑战', width: 330, at: [158, -4] });

const uiRank = rankPanel({ size: [688, 690] });
export default page(
  {
    title: 7104026,
    help: 3140042,
    head: [time, btnBZ, btnBattleRecord, btnTask, btnShop],
    foot: [btnEmbattle, btnBattle],
  },
  [
    view({ ground: 'ui/arenaPeak/img/stands', middle: 240 }, [uiGradeNo, gradeIcon, uiScore]),
    atTop(image(`${SCREENS}/shade`, { name: 'shade' })),
    sheet({ top: 400 }).add(uiRank),
  ],
).with('arenaPeak/UIArenaPeakMain', {
  btnBattle,
  btnEmbattle,
  btnBZ,
  btnBattleRecord,
  btnTask,
  btnShop,
  uiScore,
  uiGradeNo,
  gradeIcon,
  showTime,
  uiRank,
});
