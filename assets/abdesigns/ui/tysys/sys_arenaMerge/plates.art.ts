import { sheet } from '../../../../art';
import { plaquePicture } from '../../../../kit/draw';

export default sheet({ champion: plaquePicture(112) });
