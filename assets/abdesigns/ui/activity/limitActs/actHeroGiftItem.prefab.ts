import { assetItem, COMMON, image, label } from '../../../../kit';
import { node } from '../../../../prefab';
import { slotLine } from './slotLine';

/* A hero with the needed stars, and the rewards for them. */

const SIZE = [688, 136] as const;

export default node({ size: SIZE }, [
  image(`${COMMON}/row`, { name: 'bg', size: SIZE }),
  assetItem({ name: 'hero', at: [-264, 0], scale: 0.92 }),
  label({ text: '获得', style: 'caption', at: [-160, 0] }),
  slotLine('content', [-112, 0]),
]);
