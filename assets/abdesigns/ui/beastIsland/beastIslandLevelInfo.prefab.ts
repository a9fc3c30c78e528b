import { assetItem, between, COMMON, image, label, list, panel, popup } from '../../../kit';

/* The items that a search can find at a place, with their chances. */

const head = assetItem({ at: [-238, 0], scale: 0.86 });
const nameLb = label({ name: 'name', style: 'heading', fontSize: 26, align: 'left', at: [-170, 26] });
const getChanceLb = label({ name: 'chance', style: 'sum', fontSize: 23, align: 'left', at: [0, 26] });
const decLb = label({ name: 'words', style: 'caption', align: 'left', at: [-170, 4], wrap: 450 });
const row = image(`${COMMON}/row`, { name: 'row', size: [608, 124] }).add(head, nameLb, getChanceLb, decLb);
row.with('BeastIslandLevelInfoItem', { head, nameLb, getChanceLb, decLb });

const titleLb = label({ name: 'title', style: 'title' });
const intervalLb = label({ name: 'interval', style: 'caption', at: [0, 226] });
const rows = list({ size: [608, 530], row });
export default popup(panel({ title: titleLb, size: [672, 720] }, [intervalLb, between(rows, 156, 36)])).with(
  'BeastIslandLevelInfoView',
  { titleLb, intervalLb, list: rows },
);
