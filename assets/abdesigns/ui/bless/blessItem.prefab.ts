import { atBottom, atTop, image, sign } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/*
 * The tall window of a country, as high as the row in which it stands.
 */

const IMG = 'ui/bless/img';
const SIZE = [176, 470] as const;
const frame = image(`${IMG}/qf_frame_01`, { name: 'frame', size: SIZE });
frame.with('Widget', { isAlignTop: true, isAlignBottom: true });
/** The ring around the sign in the upper part of the frame. */
const ring = atTop(image(`${IMG}/bless_g_1`, { name: 'ring', scale: 0.72 }), 34);
const glow = atBottom(image('ui/common/img/card_light', { name: 'glow', scale: 1.1 }), 60);
const icon = atBottom(image(`${IMG}/bless_1`, { name: 'icon' }), 44);
const plate = atBottom(sign('人族'), 2);
const nameLb = plate.child('Label').get('Label');

const root = node({ size: SIZE }, [frame, glow, ring, icon, plate]);
root.with('Button', { pressScale: PRESS_SCALE });
export default root.with('BlessItemUI', { icon, ring, glow, frame, nameLb });
