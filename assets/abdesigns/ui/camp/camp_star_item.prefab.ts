import { COMMON, image, label } from '../../../kit';
import { node } from '../../../prefab';

/** The number of stars that a hero needs for the trial. */
export default node({ size: [62, 52] }, [
  image(`${COMMON}/star`, { name: 'star', size: [50, 50] }),
  label({ name: 'lb_num', style: 'number', fontSize: 23, at: [0, -2] }),
  image(`${COMMON}/check_on`, { name: 'sp_gou', at: [22, -16], size: [26, 26] }),
]);
