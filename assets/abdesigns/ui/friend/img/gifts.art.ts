import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The icons of the daily gifts between friends. */
export default sheet({
  heart: iconPicture('hearts', 'rose'),
  gift: iconPicture('present', 'gold'),
});
