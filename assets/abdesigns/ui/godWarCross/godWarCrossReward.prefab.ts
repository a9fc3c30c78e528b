import { assetItem, COMMON, image, label, LINE, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';

/* The rewards by place in the tournament. */

const titleGround = image(`${COMMON}/sign`, { name: 'title_bg', at: [-220, 0], size: [136, 40] });
titleGround.add(label({ name: 'title', style: 'sign' }));
const layout = node({ name: 'layout', anchor: [0, 0.5], at: [-160, 0], size: [400, 100] }, [
  assetItem({ scale: 0.74 }),
]);
// a negative gap, because layouts ignore the scale of items, and the wings of avatar frames reach far into the gap
layout.with('Layout', { type: LINE, spacingX: -8, alignVertical: true });
const light = image(`${COMMON}/row_on`, { name: 'light', size: [608, 132] });
const row = image(`${COMMON}/row`, { size: [608, 132] }).add(light, titleGround, layout);
row.with('StateView', states({ of: light, shown: [true, true, true, false] }));

const rows = list({ size: [608, 850], at: [0, -34], row });
export default popup(panel({ title: '名次奖励', size: [672, 990] }, [rows])).with('GodWarCrossRewardView', {
  list: rows,
});
