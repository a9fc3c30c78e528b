import { AS_NEEDED, dialog, LINE, popup } from '../../../kit';
import { node } from '../../../prefab';

/* The contents of a box that is still closed. */

const rewardsNode = node({ name: 'rewards', at: [0, -16], size: [0, 116] });
rewardsNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 20, alignVertical: true });

export default popup(dialog({ title: '宝箱奖励', size: [560, 280], close: true }, [rewardsNode])).with(
  'ArmyDonateBoxInfoView',
  { rewardsNode },
);
