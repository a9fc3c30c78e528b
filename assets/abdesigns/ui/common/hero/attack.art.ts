import { each, sheet } from '../../../../art';
import { attackPicture } from '../../../../kit/draw';

export default sheet(each('cm_attack_tapy_0{0}', [1, 2, 3], attackPicture));
