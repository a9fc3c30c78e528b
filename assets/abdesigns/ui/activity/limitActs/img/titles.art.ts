import { sheet } from '../../../../../art';
import { titlePicture } from '../../../../../kit/draw';

export default sheet({ recruit_up: titlePicture('传说降临') });
