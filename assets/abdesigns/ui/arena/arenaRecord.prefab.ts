import {
  between,
  button,
  COMMON,
  costLine,
  empty,
  image,
  label,
  list,
  panel,
  popup,
  states,
} from '../../../kit';
import { call } from '../../../prefab';
import { playerHead, score } from './pieces';

/* The last fights, both those that the player started and those of others against the player. */

const word = label({ name: 'result', style: 'heading', at: [-262, 50] });
const player = playerHead([-226, -8]);
const points = score([-160, -46]);
const timeLb = label({ name: 'time', style: 'caption', at: [98, 50] });
const replay = button('blue', { name: 'replay', text: '回放', width: 120, size: 'small', at: [98, -16] });
const revenge = button('yellow', {
  name: 'revenge',
  text: '复仇',
  width: 120,
  size: 'small',
  at: [228, -16],
});
const costItem = costLine({ name: 'cost', width: 110, at: [228, 48] });
const ground = image(`${COMMON}/row`, { size: [608, 156] });
ground.add(word, player, points, timeLb, costItem, replay, revenge);
const resultState = ground.with(
  'StateView',
  states({ of: word, text: ['胜利', '失败'], colour: ['#3E8E2F', '#C8402E'] }),
);
const row = ground.with('ArenaRecordItem', {
  resultState,
  playerHead: player,
  timeLb,
  score: points,
  costItem,
});
replay.set({ clickEvents: [call(row, 'clickReplay')] });
revenge.set({ clickEvents: [call(row, 'clickRev')] });

const rows = list({ size: [608, 900], row });
const none = empty('还没有战报，快去挑战吧');
const window = panel({ title: '战报', size: [672, 1060], grows: true }, [between(rows, 112, 44), none]);
export default popup(window).with('ArenaRecordView', { list: rows, empty: none });
