import {
  atBottom,
  between,
  button,
  COMMON,
  empty,
  image,
  label,
  labelOf,
  list,
  panel,
  popup,
  redDot,
  slot,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { calls } from './pieces';
import { matchSide } from './matchSide';

/* All bets of the player with their results. The winner of a match stands on the left. */

const leftPit = matchSide('left', [-212, 0], true);
const rightPit = matchSide('right', [-8, 0], true);
const outcome = label({ name: 'outcome', style: 'heading', at: [200, 52] });
const rewardSp = slot({ name: 'reward', at: [164, 4], size: [48, 48] });
const rewardLb = label({ name: 'num', style: 'sum', align: 'left', at: [196, 4] });
const rewardedNode = label({ name: 'taken', text: '已领取', style: 'caption', at: [200, -48] });
const ground = image(`${COMMON}/row`, { size: [608, 188] });
ground.add(
  image('ui/duel/img/versus', { at: [-110, 20], scale: 0.46 }),
  leftPit,
  rightPit,
  outcome,
  rewardSp,
  rewardLb,
  rewardedNode,
);
const state = ground.with(
  'StateView',
  states({
    of: outcome,
    text: ['待揭晓', '猜对了', '猜错了'],
    colour: [textColours.heading, '#3E8E2F', '#C8402E'],
  }),
);
const row = ground.with('GodWarGuessRecordItem', {
  state,
  rewardSp,
  rewardLb,
  leftPit,
  rightPit,
  rewardedNode: rewardedNode.node,
});

const rows = list({ size: [608, 800], row });
const none = empty('还没有竞猜记录');
const take = button('green', { name: 'take', width: 300, size: 'large' });
const dot = redDot({ at: [138, 34] });
take.add(dot);
const window = panel({ title: '竞猜记录', size: [672, 1060], grows: true }, [
  between(rows, 112, 150),
  none,
  atBottom(take, 44),
]);
const view = popup(window).with('GodWarGuessRecordView', {
  list: rows,
  rewardNode: take.node,
  rewardBtnLb: labelOf(take),
  noRecNode: none.node,
  rewardRed: dot.with('RedNodeComp'),
});
calls(take, view, 'onClickReward');
export default view;
