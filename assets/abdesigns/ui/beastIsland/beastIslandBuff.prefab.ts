import { between, COMMON, image, label, list, panel, popup, slot } from '../../../kit';

/* An effect of an island on both sides of a fight. */

const iconSp = slot({ name: 'icon', at: [-248, 0], size: [72, 72] });
const nameLb = label({ name: 'name', style: 'heading', align: 'left', at: [-190, 22] });
const decLb = label({ name: 'words', align: 'left', at: [-190, -20] });
const row = image(`${COMMON}/row`, { name: 'row', size: [608, 116] }).add(iconSp, nameLb, decLb);
row.with('BeastIslandBuffItem', { iconSp, nameLb, decLb });

const rows = list({ size: [608, 380], row });
export default popup(panel({ title: '岛屿增益', size: [672, 540] }, [between(rows, 112, 40)])).with(
  'BeastIslandBuffView',
  { list: rows },
);
