import { sheet } from '../../../../art';
import { haloPicture, lightRingPicture } from '../../../../kit/draw';

/** The lights around pieces and cells. */
export default sheet({ ring: lightRingPicture(), halo: haloPicture() });
