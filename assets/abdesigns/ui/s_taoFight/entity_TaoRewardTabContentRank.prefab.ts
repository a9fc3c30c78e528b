import { assetItem, between, image, label, list, states } from '../../../kit';
import { ground, rewardLine } from '../task/taskRow';
import { tabPage } from './pieces';

/* The reward for each member, by the place of the guild. */

const PICTURES = 'ui/common/img3';
const medal = image(`${PICTURES}/cm_icon_ph1`, { name: 'medal', at: [-234, 0], scale: 1.2 });
const place = label({ name: 'lb', style: 'sum', fontSize: 32, at: [-234, 0], size: [120, 44] });
const row = ground().add(medal, place, rewardLine({ name: 'layout', at: [-160, 0] }, 0.84).add(assetItem()));
row.with(
  'StateView',
  states(
    {
      of: medal,
      shown: [true, true, true, false],
      image: [1, 2, 3].map((number) => `${PICTURES}/cm_icon_ph${number}`),
    },
    { of: place, shown: [false, false, false, true] },
  ),
);
const rows = list({ size: [628, 820], edge: 10, row });

export default tabPage([between(rows, 0, 0)]).with('TaoRewardTabContentRankEntityView', {
  v_list_list_: rows,
});
