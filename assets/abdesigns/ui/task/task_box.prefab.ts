import { assetItem, image, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/** What a box on the bar of points gives. */
export default node({ size: [116, 116] }, [
  assetItem({ name: 'ad_reward' }),
  image(`${SCREENS}/got`, { name: 'sp_gou', scale: 1.2 }),
]);
