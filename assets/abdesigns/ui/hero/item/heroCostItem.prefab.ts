import { COMMON, image, label, slot, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';

/* What something costs: icon, what the player has, what is needed. */

const has = label({ name: 'has', style: 'sum', fontSize: 25, align: 'right', at: [16, 0] });
const root = image(`${COMMON}/field`, { size: [206, 56] }).add(
  slot({ name: 'img', at: [-75, 0], size: [44, 44] }),
  has,
  label({ name: 'num', style: 'sum', fontSize: 25, align: 'left', at: [17, 0] }),
);
root.with('StateView', states({ of: has, colour: [textColours.lacking, textColours.heading] }));
export default root;
