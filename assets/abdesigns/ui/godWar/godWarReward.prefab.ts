import { COMMON, image, label, LINE, list, panel, popup, SCREENS, states } from '../../../kit';
import { node } from '../../../prefab';

const MEDALS = 'ui/common/img3';

/* The rewards by place in the tournament. */

const bgSp = image(`${COMMON}/row_on`, { name: 'light', size: [608, 132] });
const medal = image(`${MEDALS}/cm_icon_ph1`, { name: 'medal', at: [-252, 0] });
const title = label({ name: 'title', style: 'heading', at: [-160, 0] });
// items are shown at half their size
const reward = node({ size: [94, 110] }, [
  // avatar frames need this ring, because their pictures only contain what lies around it
  image(`${SCREENS}/avatar`, { name: 'ring', at: [0, 14], scale: 0.5 }),
  node({ name: 'icon', at: [0, 14], size: [116, 116], scale: 0.5 }).with('Sprite'),
  label({ name: 'num', style: 'sum', fontSize: 23, at: [0, -36] }),
]);
const layout = node({ name: 'rewards', anchor: [0, 0.5], at: [-104, 0], size: [400, 110] }, [reward]);
layout.with('Layout', { type: LINE, spacingX: 0, alignVertical: true });
const ground = image(`${COMMON}/row`, { size: [608, 132] }).add(bgSp, medal, title, layout);
const state = ground.with(
  'StateView',
  states(
    {
      of: medal,
      shown: [true, true, true, false, false],
      image: [1, 2, 3].map((place) => `${MEDALS}/cm_icon_ph${place}`),
    },
    { of: title, text: ['冠军', '亚军', '四强', '八强', '十六强'] },
  ),
);
const row = ground.with('GodWarRewardItem', { state, bgSp, layout });

const rows = list({ size: [608, 710], at: [0, -34], row });
export default popup(panel({ title: '名次奖励', size: [672, 850] }, [rows])).with('GodWarRewardView', {
  list: rows,
});
