import { avatar, between, button, empty, label, list, panel, popup, row } from '../../../kit';

/* The players who have won a floor recently, with recordings of their fights. */

const head = avatar({ card: true });
const nameLb = label({ name: 'player', style: 'heading', align: 'left' });
const timeTitle = label({ name: 'title', style: 'caption', fontSize: 22, align: 'left', at: [-162, -22] });
const timeLb = label({ name: 'time', style: 'caption', fontSize: 22, align: 'left', at: [-74, -22] });
const lvLb = label({ name: 'level', style: 'sum', fontSize: 23, align: 'left', at: [60, 24] });
const btnPlay = button('blue', { name: 'watch', text: '观看', width: 140 });
const record = row({ item: head, action: btnPlay }).add(nameLb, lvLb, timeTitle, timeLb);
nameLb.source.fields.at = [-162, 24];
record.with('Pagoda/llPagodaRecordItemCom', { avatar: head, nameLb, lvLb, timeTitle, timeLb, btnPlay });

const rows = list({ size: [608, 560], edge: 8, row: record });
const nothing = empty('还没有人通过这一层', { hidden: true });
export default popup(panel({ title: '通关记录', size: [672, 720] }, [between(rows, 112, 40), nothing])).with(
  'Pagoda/UIllPagodaRecordMain',
  { list: rows, nothing },
);
