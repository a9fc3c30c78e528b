import { COMMON, image, label, slot } from '../../../kit';

/** What idle heroes find in an hour. */
export default image(`${COMMON}/field`, { size: [190, 56] }).add(
  slot({ name: 'iconSp', at: [-66, 0], size: [44, 44] }),
  label({ name: 'numLb', style: 'sum', fontSize: 24, align: 'left', at: [-38, 0], size: [124, 36] }),
);
