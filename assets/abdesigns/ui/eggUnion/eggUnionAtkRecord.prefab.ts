import { between, label, list, panel, popup } from '../../../kit';

/* The record of attacks on a boss, one line for each. */

const titleLb = label({ name: 'title', style: 'title' });
const row = label({ name: 'row', style: 'body', fontSize: 23, align: 'left', size: [590, 40] });
const rows = list({ size: [600, 760], gap: 8, row, nothing: '还没有记录' });
export default popup(panel({ title: titleLb, size: [672, 960], grows: true }, [between(rows, 112, 44)])).with(
  'EggUnionAtkRecordView',
  { titleLb, list: rows },
);
