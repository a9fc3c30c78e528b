import { button, image, label, labelOf, redDot } from '../../../kit';
import { node } from '../../../prefab';

const spBg = image('ui/finger/img/djs_di_01', { name: 'ground' });
const spGear = node({ name: 'coins', at: [-220, 6], size: [112, 112] }).with('Sprite');
const lbNum = label({ name: 'num', style: 'number', fontSize: 42, align: 'left', at: [-140, 4] });
const btBuy = button('blue', { name: 'buy', width: 188, icon: 'resources/common/img/diamond', at: [186, 2] });
const redPointCom = redDot({ at: [88, 38] });
redPointCom.with('RedNodeComp');
btBuy.add(redPointCom);

export default node({ size: [608, 164] }, [spBg, spGear, lbNum, btBuy]).with('FingerItemUI', {
  spBg,
  spGear,
  lbNum,
  btBuy,
  spBtCost: btBuy.child('icon').get('Sprite'),
  lbBtCost: labelOf(btBuy),
  redPointCom: redPointCom.node,
});
