import { each, sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { iconPicture } from '../../../../kit/draw';

const TONES: readonly IconTone[] = ['coral', 'sky', 'leaf', 'violet'];

/** The flags from which guilds can choose. */
export default sheet(each('jt_flag_0{0}', [1, 2, 3, 4], (_, i) => iconPicture('flying-flag', TONES[i], 78)));
