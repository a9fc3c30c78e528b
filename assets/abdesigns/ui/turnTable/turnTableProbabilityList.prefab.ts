import { assetItem, between, closeButton, COMMON, image, label, list, panel, popup } from '../../../kit';
import { call } from '../../../prefab';

/* The chance of each prize. */

const row = image(`${COMMON}/row`, { name: 'row', size: [600, 104] }).add(
  assetItem({ name: 'assetItem', at: [-236, 0], scale: 0.72 }),
  label({ name: 'Label', style: 'heading', align: 'left', at: [-172, 0], size: [300, 40] }),
  label({ name: 'Label-001', style: 'sum', align: 'right', at: [272, 0] }),
);
const close = closeButton();
const rows = list({ size: [620, 760], gap: 8, row });
const root = popup(panel({ title: '获奖概率', size: [672, 960], close }, [between(rows, 108, 44)]));
const view = root.with('turnTableProbablityUI', { list: rows });
close.set({ clickEvents: [call(view, 'closeView')] });
export default view;
