import { button, COMMON, image, label, redDot, states } from '../../../kit';
import { node } from '../../../prefab';
import { rewardLine, tick } from '../task/taskRow';

/* The reward for a number of badges. */

const SIZE = [608, 148] as const;
const ground = image(`${COMMON}/row`, { size: SIZE });
const heading = label({ name: 'Label', style: 'heading', align: 'left', at: [-280, 48], size: [380, 36] });
const rewards = rewardLine({ name: 'Node', at: [-280, -20] }, 0.72);
const claim = button('green', { name: 'cm_btn_06', text: 2260008, width: 160, size: 'small', at: [208, 0] });
const dot = redDot({ at: [74, 30] });
dot.with('RedNodeComp');
claim.add(dot);
const taken = tick({ at: [208, 0] });
const row = node({ size: SIZE }, [ground, heading, rewards, claim, taken]);
row.with(
  'StateView',
  states(
    { of: ground, image: [`${COMMON}/row`, `${COMMON}/row_on`, `${COMMON}/row`] },
    { of: claim, shown: [false, true, true] },
    { of: taken, shown: [true, false, false] },
  ),
);
export default row;
