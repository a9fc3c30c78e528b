import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** Eggs by their kind. The last one stands for eggs in general. */
export default sheet({
  zd_egg_1: iconPicture('big-egg', 'shell', 160),
  zd_egg_2: iconPicture('big-egg', 'steel', 160),
  zd_egg_3: iconPicture('big-egg', 'gold', 160),
  zd_egg_5: iconPicture('easter-egg', 'rose', 72),
});
