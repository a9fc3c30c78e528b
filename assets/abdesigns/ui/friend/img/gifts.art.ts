import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** What friends do for each other every day. */
export default sheet({
  heart: iconPicture('hearts', 'rose'),
  gift: iconPicture('present', 'gold'),
});
