import { atBottom, atTop, button, label, redDot, tabHelp } from '../../../kit';
import { SCREEN } from '../../../kit/measures';
import { node, prefab } from '../../../prefab';
import { purse } from './purse';
import { words } from './words';
import { ticketCost } from '../recruit/drawButton';

/** How much the countries' windows may grow on taller screens; more would make them look like slits. */
const GROWS = 90;
const itemRoot = node({ name: 'countries', at: [0, 82], size: [SCREEN[0], 470] }, [
  atTop(words('选择一个阵营，祈求它的英雄'), -122),
]);

const cost = (x: number) => node({ name: 'cost', at: [x, 86] }, [ticketCost([0, 0])]);
const [costOne, costTen] = [cost(-176), cost(146)];
const btnOne = button('blue', { name: 'one', text: 3080035, width: 258, size: 'large', at: [-176, 0] });
const btnTen = button('yellow', { name: 'ten', text: 3080036, width: 328, size: 'large', at: [146, 0] });
const dot = (name: string, x: number) => {
  const red = redDot({ at: [x, 40] });
  red.with('RedNodeComp', { redName: name });
  return red;
};
btnOne.add(dot('blessOneRed', 116));
btnTen.add(dot('blessTenRed', 150));
const limitLb = label({ name: 'limit', style: 'light', at: [0, -74] });
const actions = atBottom(
  node({ name: 'actions', size: [720, 96] }, [btnOne, btnTen, costOne, costTen, limitLb]),
  180,
);

const root = node({ size: SCREEN }, [itemRoot, actions, tabHelp(3140029)]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
root.with('TallRows', { things: [itemRoot.node], startHgt: SCREEN[1], most: GROWS });
purse(root, { proId: 27, subId: 4 });
export default root.with('BlessMainUI', {
  itemPrefab: prefab('ui/bless/blessItem'),
  itemRoot,
  limitLb,
  btnOne,
  btnTen,
  costOne,
  costTen,
});
