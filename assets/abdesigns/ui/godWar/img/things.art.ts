import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

export default sheet({ clock: iconPicture('stopwatch', 'ember') });
