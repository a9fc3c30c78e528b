import { assetItem, COMMON, image, label, LINE, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';

/* The rewards by place in the tournament. */

const medalOf = (place: number) => `ui/common/img3/cm_icon_ph${place}`;

const medal = image(medalOf(1), { name: 'medal', at: [-252, 0] });
const title = node({ name: 'title_bg', at: [-160, 0] }, [label({ name: 'title', style: 'heading' })]);
const layout = node({ name: 'layout', anchor: [0, 0.5], at: [-108, 0], size: [400, 100] }, [
  assetItem({ scale: 0.74 }),
]);
// a negative gap, because layouts ignore the scale of items, and the wings of avatar frames reach far into the gap
layout.with('Layout', { type: LINE, spacingX: -16, alignVertical: true });
const light = image(`${COMMON}/row_on`, { name: 'light', size: [608, 132] });
const row = image(`${COMMON}/row`, { size: [608, 132] }).add(light, medal, title, layout);
const honoured = [true, true, true, false];
row.with(
  'StateView',
  states({ of: light, shown: honoured }, { of: medal, shown: honoured, image: [1, 2, 3].map(medalOf) }),
);

const rows = list({ size: [608, 850], at: [0, -34], row });
export default popup(panel({ title: '名次奖励', size: [672, 990] }, [rows])).with('GodWarCrossRewardView', {
  list: rows,
});
