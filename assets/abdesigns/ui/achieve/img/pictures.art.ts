import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

export default sheet({ heart: iconPicture('hearts', 'rose') });
