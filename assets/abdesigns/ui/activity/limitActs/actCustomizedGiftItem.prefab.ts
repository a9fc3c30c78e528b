import { assetItem, COMMON, image, item, touchable } from '../../../../kit';

/* A place of a gift, with an item or still free. */

const SIZE = 88;
const free = item({ name: 'free', quality: 0, scale: SIZE / 116 }).add(
  image(`${COMMON}/plus`, { scale: 1.3 }),
);

export default touchable(
  { name: 'slot', size: [SIZE, SIZE] },
  free,
  assetItem({ name: 'assetItem', scale: SIZE / 116 }),
);
