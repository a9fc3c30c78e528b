import {
  chips,
  entry,
  image,
  label,
  notice,
  page,
  plaque,
  power,
  scene,
  sheet,
  states,
  touchable,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { witButtons } from './pieces';

/* A boss that all players fight, ranked by their damage. Below stands the army that the player has merged. */

const DIAMOND = 21;
const INTELLIGENCE = 41;

/** A row of the ranking. `room` widens the place for the text that a player is not ranked. */
const ranker = (name: string, y: number, room = 0) => {
  const rank = label({ name: 'rank', style: 'amount', fontSize: 22, at: [-94 + room / 2, 0] });
  const rankName = label({
    name: 'name',
    style: 'light',
    fontSize: 22,
    align: 'left',
    at: [-78 + room, 0],
    size: [112 - room, 28],
  });
  const rankNum = label({ name: 'harm', style: 'amount', fontSize: 22, align: 'right', at: [106, 0] });
  const row = node({ name, at: [0, y], size: [220, 30] }, [rank, rankName, rankNum]);
  const state = row.with('StateView', states({ of: rankName, colour: ['#E4ECF4', '#FFDB6B'] }));
  return row.with('WitBattle/UIWitBattleRankItem', { rank, rankName, rankNum, state });
};
const rankItems = [0, 1, 2].map((at) => ranker(`place${at}`, 34 - at * 31));
const myRank = ranker('own', -68, 44);
const plate = notice([240, 196], { name: 'harms', at: [228, -190] }).add(
  label({ text: '伤害排行', style: 'light', fontSize: 22, colour: '#FFDB6B', at: [0, 70] }),
  ...rankItems,
  image('ui/common/img/menu_line', { at: [0, -46], size: [2, 200], angle: 90, opacity: 120 }),
  myRank,
);
const rankInfo = plate.with('WitBattle/UIWitBattleRankInfo', {
  rankItems,
  myRank,
  btn: plate.with('Button', { pressScale: PRESS_SCALE }),
});

const btnShowReward = entry('ui/icon/sys_icon/sys_60', '排名奖励', { name: 'rewards', at: [-300, -140] });
const btnShop = entry('ui/icon/sys_icon/sys_13', '斗智商店', { name: 'shop', at: [-300, -250] });
const btnXSKill = touchable(
  { name: 'marks', at: [-300, -360], size: [88, 88] },
  image('ui/common/img/entry'),
  image('ui/sanxiao/img/trait', { scale: 0.66 }),
  label({ text: '棋盘印记', style: 'entry', at: [0, -42] }),
);

const heroSkel = node({ name: 'boss', at: [-56, -70], scale: [-1.7, 1.7] })
  .with('Skeleton')
  .with('SkeletonComponent');
const titleName = label({ name: 'title', style: 'plaque' });

const battle = power({ name: 'power', at: [238, -76], width: 200 });
const bufferIcon = node({ name: 'buff', at: [112, -76], size: [46, 46] }).with('Sprite');
/** The list of the army's pieces, whose details open above it. */
const addPrefabDuelHeroInfo = node({ name: 'army', at: [-240, -262] }).with('AddPrefabComp', {
  prefabUrl: 'db://assets/abdesigns/ui/sanxiao/duelHeroInfo.prefab',
});
const hint = label({
  text: '先在棋盘上合成一支军队，再向首领出击。累计伤害越高，排名越高。',
  wrap: 214,
  fontSize: 22,
  style: 'caption',
  at: [238, -116],
});

const buttons = witButtons([-60, -4], [196, -4]);
const purse = chips();
const root = page(
  {
    title: 7104060,
    help: 3140047,
    purse,
    head: [btnShowReward, btnShop, btnXSKill, rankInfo],
    scene: scene({ ground: 'ui/witBattle/img/lair', height: 700 }, [heroSkel]),
    foot: [buttons.btnXiao, buttons.btnBattle],
  },
  [
    sheet({ height: 320 }, [
      plaque(titleName, { width: 260 }),
      battle,
      bufferIcon,
      addPrefabDuelHeroInfo,
      hint,
    ]),
  ],
);
root.with('ResourceBarsComp', {
  parentNode: purse,
  compList: [{ proId: INTELLIGENCE }, { proId: DIAMOND, isShowAddBtn: true }],
});

export default root.with('WitBattle/UIWitBattleMain', {
  ...buttons,
  heroSkel,
  titleName,
  battle: battle.child('num').get('Label'),
  btnShowReward,
  btnShop,
  rankInfo,
  addPrefabDuelHeroInfo,
  bufferIcon,
  btnXSKill,
});
