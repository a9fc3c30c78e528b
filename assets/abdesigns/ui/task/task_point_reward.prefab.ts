import { AS_NEEDED, label, LINE, touchable } from '../../../kit';
import { clip, node } from '../../../prefab';
import { image, SCREENS } from '../../../kit';

const an = node({ name: 'ready', at: [0, 6], size: [150, 150] }, [
  image(`${SCREENS}/prize_light`, { name: 'light', size: [150, 150] }),
]);
an.with('ClipPlayer', { clips: [clip('ui/tysys/BOX_ANI/boxReady')], autoPlay: true });
const loReward = node({ name: 'rewards', at: [0, 6], size: [116, 116], scale: 0.62 });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, alignVertical: true });
const lbPg = label({ style: 'sum', fontSize: 23, at: [0, -46] });

export default touchable({ size: [88, 120] }, an, loReward, lbPg).with('TaskPointUI', { an, loReward, lbPg });
