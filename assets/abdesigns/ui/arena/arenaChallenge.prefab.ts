import { ItemSubType } from '../../../../src/base/ItemDefine';
import {
  atBottom,
  between,
  button,
  COMMON,
  costLine,
  image,
  label,
  list,
  panel,
  popup,
  states,
} from '../../../kit';
import { call } from '../../../prefab';
import { fightsLeft, playerHead, score, ticketBar } from './pieces';

/*
 * The rivals whom the player can fight. The button is green while fights are free, then blue with a price in
 * tickets.
 */

const at = [214, -18] as const;
const free = button('green', { name: 'free', text: '免费挑战', width: 156, size: 'small', at });
const paid = button('blue', { name: 'paid', text: '挑战', width: 156, size: 'small', at });
const costItemComp = costLine({ name: 'cost', width: 120, at: [72, -18] });
const winScoreLb = label({
  name: 'gain',
  style: 'sum',
  fontSize: 24,
  colour: '#3E8E2F',
  align: 'right',
  at: [288, 42],
});
const player = playerHead([-238, 0]);
const scoreComp = score([-172, -38]);
const ground = image(`${COMMON}/row`, { size: [608, 132] });
ground.add(player, scoreComp, winScoreLb, costItemComp, free, paid);
const state = ground.with(
  'StateView',
  states(
    { of: free, shown: [false, true] },
    { of: paid, shown: [true, false] },
    { of: costItemComp, shown: [true, false] },
  ),
);
const row = ground.with('ArenaChallengeItem', {
  playerHead: player,
  scoreComp,
  winScoreLb,
  costItemComp,
  state,
});
for (const press of [free, paid]) press.set({ clickEvents: [call(row, 'clickChallenge')] });

const rows = list({ size: [608, 700], row });
const freeCntLb = label({ name: 'freeCount', style: 'caption', fontSize: 24 });
const fresh = button('blue', { name: 'fresh', text: 2220021, width: 260 });
const { line, tickets } = fightsLeft(freeCntLb, 130);
const window = panel({ title: '选择对手', size: [672, 1000] }, [
  between(rows, 112, 176),
  line,
  atBottom(fresh, 36),
]);
const root = popup(window);
root.with('ResourceBarsComp', ticketBar(tickets, ItemSubType.ArenaTicket));
const view = root.with('ArenaChallengeView', { list: rows, freeCntLb });
fresh.set({ clickEvents: [call(view, 'clickFresh')] });
export default view;
