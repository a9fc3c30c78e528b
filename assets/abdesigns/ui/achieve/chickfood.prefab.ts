import { assetItem, label, redDot } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const food = node({ size: [116, 160] }, [
  assetItem({ name: 'assetItem', at: [0, 18] }),
  label({ name: 'num', style: 'sum', fontSize: 24, at: [0, -60] }),
  redDot({ at: [50, 68] }),
]);
food.with('Button', { pressScale: PRESS_SCALE });
export default food;
