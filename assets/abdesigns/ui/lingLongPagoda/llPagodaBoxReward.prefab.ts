import { AS_NEEDED, ceremony, label, LINE, reward } from '../../../kit';
import { node } from '../../../prefab';

/* The rewards from the treasure of ten floors. */

const loReward = node({ name: 'rewards', at: [0, 96], size: [0, 109] });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 24, alignVertical: true });
const content = reward({ text: '十层宝箱', height: 300 }, [
  loReward,
  label({ text: '点击空白处继续', style: 'light', at: [0, -34] }),
]);
export default ceremony(content, loReward).with('Pagoda/UIllPagodaRewardMain', { loReward });
