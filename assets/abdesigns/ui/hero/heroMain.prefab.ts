import { SysDefine } from '../../../../src/base/SysDefine';
import {
  ACROSS,
  AS_NEEDED,
  between,
  button,
  COMMON,
  countrySift,
  empty,
  entry,
  GRID,
  image,
  label,
  LINE,
  list,
  opens,
  page,
  redDot,
  SCREENS,
  sheet,
  states,
  touchable,
} from '../../../kit';
import { CARD_SIZE, gaps } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { call, node } from '../../../prefab';

/* All heroes of the player: the team on its shelf, the others below. */

const ROW = 4 * CARD_SIZE[0] + 3 * gaps.cards;

// the team: one row of cards, or two rows of smaller cards
const asset = node({ name: 'assetItem', size: CARD_SIZE }).with('AssetDefaultComp');
const pit = image('ui/tysys/embattleitem/place', { name: 'pit', size: CARD_SIZE }).add(asset);
pit.with('Button', { pressScale: PRESS_SCALE });
pit.with('HeroMainPit', { asset: asset.node });
const teamNode = node({ name: 'team', anchor: [0.5, 1], at: [0, -106], size: [ROW, CARD_SIZE[1]] }, [pit]);
teamNode.with('Layout', {
  type: GRID,
  startAxis: ACROSS,
  resizeMode: AS_NEEDED,
  spacingX: gaps.cards,
  spacingY: gaps.cards,
});

// the number of heroes
const hasLb = label({ style: 'sum', fontSize: 26 });
const maxLb = label({ style: 'sum', fontSize: 26 });
const numbers = node({ name: 'numbers', anchor: [1, 0.5], at: [300, -78], size: [0, 36] }, [
  hasLb,
  label({ text: '/', style: 'sum', fontSize: 26 }),
  maxLb,
]);
numbers.with('Layout', { type: LINE, resizeMode: AS_NEEDED, alignVertical: true });
const add = touchable({ name: 'addPlace', at: [322, -64] }, image(`${COMMON}/plus`, { at: [0, -14] }));

const row = node({ size: CARD_SIZE }).with('AssetDefaultComp');
row.with('Button', { pressScale: PRESS_SCALE });
row.with('ListItem');
const heroes = list({ size: [720, 730], grid: true, gap: gaps.cards, edge: 18, row, selects: true });
const sift = countrySift({ at: [-84, -64], width: 528, height: 92 });

const library = button('blue', { name: 'library', text: '图鉴', width: 124, size: 'small', at: [-146, 0] });
const lineUps = button('yellow', { name: 'lineUps', text: '布阵', width: 132, size: 'small' });
library.add(redDot({ at: [54, 26] }).with('RedNodeComp', { redName: 'lib' }));
// Higher ones would lie below the running news.
const ways = node({ name: 'ways', anchor: [1, 0.5], at: [344, 4], size: [280, 88], scale: 0.88 }, [
  library,
  lineUps,
]);
library.source.fields.at = [-206, 0];
lineUps.source.fields.at = [-66, 0];

// recommended teams
const advice = entry('ui/icon/sys_icon/sys_108', '推荐阵容', { name: 'advice', at: [296, -200] });
const adviceDot = redDot({ at: [30, 32] });
adviceDot.with('RedNodeComp', { redName: 'system108' });
advice.add(adviceDot);

const shelf = image(`${SCREENS}/shelf`, { at: [0, -322] });
const nothing = empty('没有其他英雄了', { at: [0, -320], hidden: true });
const paper = sheet({ top: 366 }, [
  nothing,
  sift,
  label({ text: '英雄数量', style: 'caption', align: 'right', at: [336, -38] }),
  numbers,
  add,
]).add(between(heroes, 112, 0));

const root = page({ title: '上阵英雄', purse: ways, bare: true, head: [shelf, teamNode, advice] }, [paper]);
root.with('ClickOptComp', {
  optItems: [
    opens(lineUps, SysDefine.EmbattleMain, { param: '_genTeamParam' }),
    opens(advice, SysDefine.S108),
  ],
});
const embattleState = teamNode.with(
  'StateView',
  states({
    of: teamNode,
    scale: [1, 0.58],
    at: [
      [0, -106],
      [0, -90],
    ],
  }),
);

const view = root.with('HeroMainUI', {
  embattleState,
  teamNode: teamNode.node,
  list: heroes,
  nothing,
  countrySift: sift,
  hasLb,
  maxLb,
});
library.set({ clickEvents: [call(view, 'clickLib')] });
add.set({ clickEvents: [call(view, 'clickAddPlace')] });
export default view;
