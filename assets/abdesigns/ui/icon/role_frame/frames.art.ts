import { sheet } from '../../../../art';
import { avatarRing } from '../../../../kit/draw';

export default sheet({ frame_1: avatarRing(true) });
