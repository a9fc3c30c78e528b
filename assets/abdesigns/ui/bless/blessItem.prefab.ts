import { image, sign } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const IMG = 'ui/bless/img';
const frame = image(`${IMG}/qf_frame_01`, { name: 'frame' });
const glow = image('ui/common/img/card_light', { name: 'glow', at: [0, 20], scale: 1.1 });
const ring = image(`${IMG}/bless_g_1`, { name: 'ring', at: [0, 30], scale: 0.82 });
const icon = image(`${IMG}/bless_1`, { name: 'icon', at: [0, -40] });
const plate = sign('人族', { at: [0, -176] });
const nameLb = plate.child('Label').get('Label');

const root = node({ size: [176, 400] }, [frame, glow, ring, icon, plate]);
root.with('Button', { pressScale: PRESS_SCALE });
export default root.with('BlessItemUI', { icon, ring, glow, frame, nameLb });
