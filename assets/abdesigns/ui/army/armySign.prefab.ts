import { COMMON, image, slot, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';

/* A flag in the list of flags. Its states: not chosen, chosen, and only shown. */

const size = [112, 132] as const;
const iconSp = slot({ name: 'flag', size: [92, 92] });
const mark = image(`${COMMON}/row_on`, { name: 'chosen', size });
const root = image(`${COMMON}/row`, { size }).add(mark, iconSp);
const button = root.with('Button', { pressScale: PRESS_SCALE });
root.with(
  'StateView',
  states({ of: mark, shown: [false, true, false] }, { of: button, usable: [true, true, false] }),
);

export default root.with('ArmySign', { iconSp });
