import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The sign for a round that may still be lost in the merged arena. */
export default sheet({ life: iconPicture('hearts', 'coral', 36) });
