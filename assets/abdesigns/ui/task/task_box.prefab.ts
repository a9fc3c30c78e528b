import { assetItem, image, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/** A reward from a box on the bar of points. */
export default node({ size: [116, 116] }, [
  assetItem({ name: 'ad_reward' }),
  image(`${SCREENS}/got`, { name: 'sp_gou', scale: 1.2 }),
]);
