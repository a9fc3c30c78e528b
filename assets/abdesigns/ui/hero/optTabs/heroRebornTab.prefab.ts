import { assetItem, button, label, slot, states } from '../../../../kit';
import { call, node } from '../../../../prefab';
import { giveBackTab, place } from './giveBack';

/*
 * Turns a hero with many stars back into the heroes that were consumed for them. Afterwards the player must wait.
 */

const ground = place(184, [0, 22]);
const targetNode = assetItem({ name: 'target', at: [0, 22], scale: 184 / 116 });
targetNode.with('Button');
const words = label({ text: '选择六星以上的传说英雄', style: 'name', at: [0, -104] });
const chosen = label({ text: '英雄将离去，换回下面这些', style: 'name', at: [0, -104] });
const stage = node({ name: 'stage', size: [720, 340] }, [ground, targetNode, words, chosen]);

const reborn = button('danger', { name: 'reborn', text: '重生', width: 360, size: 'large', at: [0, 6] });

const cdLb = label({ name: 'time', style: 'sum', at: [-252, -14], size: [170, 40] });
const tipNode = label({ name: 'tip', text: '距离下次重生', style: 'caption', at: [-252, 24] });
const offer = label({ text: '任付一种，马上可以再次重生', style: 'caption', at: [95, 46] });
/** A button that ends the waiting time for a price. */
const price = (name: string, x: number) => {
  const face = button('blue', { name, width: 230, size: 'small', at: [x, -10] });
  const icon = slot({ name: 'icon', at: [-68, 4], size: [46, 46] });
  const amount = label({ name: 'num', style: 'amount', at: [24, 4], size: [120, 40] });
  face.add(icon, amount);
  return { face, icon, amount };
};
const [first, second] = [price('clear0', -30), price('clear1', 220)];
const rest = node({ name: 'rest' }, [tipNode, cdLb, offer, first.face, second.face]);

const { root, fields } = giveBackTab(3140013, stage, [reborn, rest]);
root.with('StateView', states({ of: reborn, shown: [true, false] }, { of: rest, shown: [false, true] }));
const upStateView = stage.with(
  'StateView',
  states({ of: words, shown: [true, false] }, { of: chosen, shown: [false, true] }),
);
const view = root.with('HeroRebornTabUI', {
  ...fields,
  targetNode,
  upStateView,
  cdLb,
  tipNode: tipNode.node,
  cost1Sp: first.icon,
  cost1Lb: first.amount,
  cost2Sp: second.icon,
  cost2Lb: second.amount,
});
ground.set({ clickEvents: [call(view, 'targetSelecter')] });
reborn.set({ clickEvents: [call(view, 'clickReborn')] });
first.face.set({ clickEvents: [call(view, 'clickCost', '0')] });
second.face.set({ clickEvents: [call(view, 'clickCost', '1')] });
export default view;
