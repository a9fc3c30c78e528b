import { button, label, redDot, states } from '../../../../kit';
import { ground, rewardLine, tick } from '../../task/taskRow';

const title = label({ style: 'heading', align: 'left', at: [-284, 42], size: [400, 40] });
const bar = label({ style: 'sum', fontSize: 24, at: [218, 44], size: [150, 32] });
const loReward = rewardLine({ at: [-284, -24] }, 0.84);
const btnGo = button('blue', { text: 2200030, width: 140, size: 'small', at: [218, -16] });
const dot = redDot({ at: [66, 30] });
const btnReward = button('yellow', { text: 3080024, width: 140, size: 'small', at: [218, -16] }).add(dot);
const taken = tick({ at: [218, -16] });

const bg = ground().add(title, bar, loReward, btnGo, btnReward, taken);
const state = bg.with(
  'StateView',
  states(
    { of: btnGo, shown: [true, false, false] },
    { of: btnReward, shown: [false, true, false] },
    { of: taken, shown: [false, false, true] },
  ),
);

/** A row of `UICommonTaskConent`. */
export default bg.with('UICommonTaskItem', {
  bg,
  title,
  bar,
  loReward,
  btnGo,
  btnReward,
  rewardRed: dot.with('RedNodeComp'),
  state,
});
