import { assetItem, between, image, label, list } from '../../../kit';
import { ground, rewardLine } from '../task/taskRow';
import { IMG, tabPage } from './pieces';

/* The reward for each member of a guild that holds a territory at the end. */

const row = ground().add(
  image(`${IMG}/territory_view_1`, { name: 'icon', at: [-218, 10], scale: 0.6 }),
  label({ name: 'name', style: 'heading', fontSize: 26, align: 'left', at: [-130, 44] }),
  rewardLine({ name: 'layout', at: [-130, -22] }, 0.74).add(assetItem()),
);
const rows = list({ size: [628, 820], edge: 10, row });

export default tabPage([between(rows, 0, 0)]).with('TaoRewardTabContentManorEntityView', {
  v_list_list_: rows,
});
