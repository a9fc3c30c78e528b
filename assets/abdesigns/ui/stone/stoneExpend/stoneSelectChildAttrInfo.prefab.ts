import { button, COMMON, image, label, list, panel, popup, tab } from '../../../../kit';

/* Chooses further attributes that the stones to sell must or must not have. */

const attrName = label({ name: 'name', style: 'heading', fontSize: 25, align: 'left', at: [-280, 0] });
const uiBtnScale = [
  tab('包含', { width: 130, height: 60, at: [76, 0] }).set({ repeatClick: true }),
  tab('排除', { width: 130, height: 60, at: [220, 0] }).set({ repeatClick: true }),
];
const row = image(`${COMMON}/field`, { size: [600, 74] }).add(attrName, ...uiBtnScale);
const uiBtnTab = row.with('Button/UIBtnTab');
row.with('stoneExpend/UIHeroStoneChildAttrListItem', { uiBtnTab, uiBtnScale, attrName });
const list2 = list({ size: [608, 700], at: [0, 12], gap: 8, row });
const btn = button('yellow', { text: 70010, width: 260, at: [0, -402] });

export default popup(panel({ title: '副属性', size: [672, 980] }, [list2, btn])).with(
  'stoneExpend/UIHeroStoneExpendChildAttrMain',
  { list2, btn },
);
