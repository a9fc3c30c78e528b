import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** Merged arena: a round that may still be lost. */
export default sheet({ life: iconPicture('hearts', 'coral', 36) });
