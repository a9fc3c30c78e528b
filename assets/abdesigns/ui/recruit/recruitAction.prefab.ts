import { assetItem, atBottom, button, label, notice, screen } from '../../../kit';
import { node } from '../../../prefab';

const actCard1 = assetItem({ name: 'card1', at: [-298, 0], scale: 0.35 });
const actCard2 = assetItem({ name: 'card2', at: [-228, 0], scale: 0.35 });
const actDescLb = node({ at: [-176, 16], anchor: [0, 0.5] }).with('RichText', {
  text: '召唤概率提升',
  fontSize: 26,
});
const actTimeLb = label({ name: 'time', style: 'light', fontSize: 22, align: 'left', at: [-176, -18] });
const actBtnChoose = button('blue', { text: '选择', size: 'small', width: 130, at: [250, 0] });

const actNode = notice([688, 84], { name: 'banner' }).add(
  actCard1,
  actCard2,
  actDescLb,
  actTimeLb,
  actBtnChoose,
);

// high enough for the chances of the pool, which stand right below on small screens
export default screen(atBottom(actNode, 374)).with('UIRecruitActView', {
  actNode: actNode.node,
  actDescLb,
  actBtnChoose,
  actTimeLb,
  actCard1,
  actCard2,
});
