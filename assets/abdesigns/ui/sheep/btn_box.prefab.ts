import { image, label, readyLight, SCREENS, states } from '../../../kit';
import { touchable } from '../../../kit/pieces/touch';

/* A box on the carnival's bar of points, with the points that open it. */

const box = image('ui/icon/item/daoju_41', { name: 'box', size: [64, 64] });
const light = readyLight(box, 140);
const taken = image(`${SCREENS}/got`, { name: 'taken', scale: 0.8 });
const root = touchable(
  { size: [76, 88] },
  light,
  box,
  taken,
  label({ name: 'Label', style: 'sum', fontSize: 23, at: [0, -50] }),
);
root.with(
  'StateView',
  states(
    { of: light, shown: [true, false, false] },
    { of: box, grey: [false, true, false] },
    { of: taken, shown: [false, true, false] },
  ),
);
export default root;
