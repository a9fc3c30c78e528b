import { sheet } from '../../../../art';
import { haloPicture, lightRingPicture } from '../../../../kit/draw';

/** What shines around pieces and cells. */
export default sheet({ ring: lightRingPicture(), halo: haloPicture() });
