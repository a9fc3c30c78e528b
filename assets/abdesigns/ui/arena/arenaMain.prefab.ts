import { SysDefine } from '../../../../src/base/SysDefine';
import {
  atBottom,
  between,
  button,
  entry,
  label,
  list,
  opens,
  page,
  questionButton,
  redDot,
  sheet,
  states,
  view,
  winners,
} from '../../../kit';
import { call } from '../../../prefab';
import { rankItem, seatOf } from './pieces';

/* The ranking of the arena, with the first three on pedestals. */

const HEIGHTS = [262, 214, 184];
const seats = HEIGHTS.map((height) => seatOf({ at: [0, height] }));
const stands = winners(seats.map(([figure]) => ({ name: '', figure })));
const r3 = seats.map(([, head], i) => {
  const place = stands.child(`place${i + 1}`);
  return place.with('ArenaRankItem', {
    head,
    nameLb: place.child('name').get('Label'),
    scoreLb: place.child('score').get('Label'),
    state: place.with('StateView', states()),
  });
});

const timeLb = label({ name: 'time', style: 'amount', at: [0, -42] });
const reward = entry('ui/icon/sys_icon/sys_45', '奖励', { name: 'reward', at: [-308, -144] });
const shop = entry('ui/icon/sys_icon/sys_13', '商店', { name: 'shop', at: [-308, -244] });
const record = entry('ui/icon/sys_icon/sys_6', '战报', { name: 'record', at: [308, -144] });
const ranks = entry('ui/icon/sys_icon/sys_8', '排行', { name: 'ranks', at: [308, -244] });
const defend = button('blue', { name: 'defend', text: '防守阵容', width: 210, at: [-130, -4] });
const fight = button('yellow', { name: 'fight', text: '挑战', width: 320, at: [156, -4] });

const waits = redDot({ at: [148, 34] });
waits.with('RedNodeComp', { redName: 'arenaFreeChallenge' });
fight.add(waits);

const rankList = list({ size: [688, 410], edge: 12, row: rankItem() });
const myRank = rankItem({ own: true });

const root = page({ title: 7104025, head: [timeLb, reward, shop, record, ranks], foot: [defend, fight] }, [
  view({ ground: 'ui/arena/img/stands', middle: 566 }, [stands]),
  sheet({ top: 594 }).add(between(rankList, 24, 124), atBottom(myRank, 12)),
]);
const help = questionButton();
root.child('top/title').add(help);
root.with('ClickOptComp', { optItems: [opens(ranks, SysDefine.ArenaRank)] });
const main = root.with('ArenaMainView', { timeLb, r3, rankList, myRank });
reward.set({ clickEvents: [call(main, 'clickReward')] });
shop.set({ clickEvents: [call(main, 'clickShop')] });
record.set({ clickEvents: [call(main, 'clickRecord')] });
defend.set({ clickEvents: [call(main, 'clickDef')] });
fight.set({ clickEvents: [call(main, 'clickChallenge')] });
help.set({ clickEvents: [call(main, 'clickHelp')] });
export default main;
