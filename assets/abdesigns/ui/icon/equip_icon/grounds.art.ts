import { each, sheet } from '../../../../art';
import { emptyItemPicture, itemPicture } from '../../../../kit/draw';

/** The number of the empty slot's picture. The others are grounds of weapons by their grade. */
const EMPTY = 4;

export default sheet({
  [`yx_di_sq_${EMPTY}`]: emptyItemPicture(),
  ...each('yx_di_sq_{0}', [5, 6, 7, 8, 9], itemPicture),
});
