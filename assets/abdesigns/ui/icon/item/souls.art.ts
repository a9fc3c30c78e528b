import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** Souls by the number of their country. */
export default sheet({
  soul_1: iconPicture('soul-vessel', 'ember'),
  soul_2: iconPicture('soul-vessel', 'sky'),
  soul_3: iconPicture('soul-vessel', 'mint'),
  soul_4: iconPicture('soul-vessel', 'gold'),
  soul_5: iconPicture('soul-vessel', 'violet'),
});
