import { COMMON, image, label } from '../../../kit';
import { rewardLine } from '../task/taskRow';

/* The contents of one gift. */

export default image(`${COMMON}/row`, { size: [608, 148] }).add(
  label({ name: 'Label', style: 'heading', align: 'left', at: [-280, 48], size: [540, 36] }),
  rewardLine({ name: 'Node', at: [-280, -20] }, 0.9),
);
