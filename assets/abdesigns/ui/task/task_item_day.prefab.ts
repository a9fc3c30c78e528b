import { label } from '../../../kit';
import { ground, redDot, rewardLine, taskButton, tick } from './taskRow';

const lbDec = label({ style: 'heading', align: 'left', at: [-284, 42], size: [400, 40] });
const lbPg = label({ style: 'sum', fontSize: 24, at: [218, 44], size: [150, 32] });
const loReward = rewardLine({ at: [-284, -24] });
const [btTemp, lbBTTem] = taskButton({ name: 'button', at: [218, -16] });
const spGou = tick({ at: [218, -16] });
const red = redDot({ at: [284, 16] });

export default ground().add(lbDec, lbPg, loReward, btTemp, spGou, red).with('TaskDayItemUI', {
  lbDec,
  lbPg,
  loReward,
  btTemp,
  lbBTTem,
  spGou: spGou.node,
  isShowRed: true,
  red: red.node,
});
