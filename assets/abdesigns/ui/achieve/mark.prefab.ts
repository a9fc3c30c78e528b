import { image, label, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/** A goal on the bar of joy. */
export default node({ size: [64, 36] }, [
  image(`${SCREENS}/pill`, { size: [64, 32] }),
  label({ name: 'Label', style: 'pill' }),
]);
