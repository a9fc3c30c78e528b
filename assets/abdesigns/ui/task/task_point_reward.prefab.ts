import { AS_NEEDED, image, label, LINE, redDot, SCREENS, touchable } from '../../../kit';
import { clip, node } from '../../../prefab';

const SCALE = 0.62;

const loReward = node({ name: 'rewards', at: [0, 6], size: [116, 116], scale: SCALE });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, alignVertical: true });
const light = image(`${SCREENS}/item_ready`, { name: 'light', scale: SCALE });
light.with('ClipPlayer', { clips: [clip('ui/maincity/tipReady')], autoPlay: true });
const an = node({ name: 'ready', at: [0, 6] }, [light, redDot({ at: [32, 32] })]);
const lbPg = label({ style: 'sum', fontSize: 23, at: [0, -46] });

export default touchable({ size: [88, 120] }, loReward, an, lbPg).with('TaskPointUI', { an, loReward, lbPg });
