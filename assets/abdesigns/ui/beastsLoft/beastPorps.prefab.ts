import { COMMON, image, label, panel, popup, scroller } from '../../../kit';
import { node } from '../../../prefab';
import { column, richLine } from './lines';

const text = (name: string, x: number, isValue = false) =>
  label({
    name,
    style: isValue ? 'sum' : 'body',
    fontSize: 22,
    align: isValue ? 'right' : 'left',
    at: [x, 0],
  });
const [attrLb1, attrValLb1] = [text('attrLb1', -288), text('attrValLb1', -16, true)];
const [attrLb2, attrValLb2] = [text('attrLb2', 16), text('attrValLb2', 288, true)];
const bgSp = image(`${COMMON}/field`, { name: 'bgSp', size: [596, 44] });
const row = node({ name: 'row', size: [600, 44] }, [bgSp, attrLb1, attrValLb1, attrLb2, attrValLb2]);
row.with('BeastPropsRow', { bgSp: bgSp.node, attrLb1, attrValLb1, attrLb2, attrValLb2 });
const attrLy = column(row, { name: 'all', at: [0, 0] });

const title = richLine(560, { name: 'title', fontSize: 26 });
const itemLy = column(richLine(560, { fontSize: 22 }), { name: 'items', at: [0, 0] });
const group = column(title, { name: 'group', at: [0, 0] }, 8).add(itemLy);
group.with('BeastPropsGroup', { title, itemLy });
const extraLy = column(group, { name: 'groups', at: [0, 0] }, 16);

const scroll = scroller({ size: [608, 740], at: [0, -40], gap: 20 });
scroll.child('view/content').add(attrLy, extraLy);

export default popup(panel({ title: '神兽总属性', size: [672, 940] }, [scroll])).with('BeastPropsUI', {
  attrLy,
  extraLy,
});
