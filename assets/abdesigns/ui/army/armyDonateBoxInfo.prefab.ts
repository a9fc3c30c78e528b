import type { LayoutType, ResizeMode } from '../../../../src/engine';
import { dialog, popup } from '../../../kit';
import { node } from '../../../prefab';

/* What lies in a box that is still closed. */

const LINE: LayoutType.HORIZONTAL = 1;
const AS_NEEDED: ResizeMode.CONTAINER = 1;

const rewardsNode = node({ name: 'rewards', at: [0, -16], size: [0, 116] });
rewardsNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 20, alignVertical: true });

export default popup(dialog({ title: '宝箱奖励', size: [560, 280], close: true }, [rewardsNode])).with(
  'ArmyDonateBoxInfoView',
  { rewardsNode },
);
