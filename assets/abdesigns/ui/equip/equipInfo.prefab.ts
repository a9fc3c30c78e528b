import { assetItem, button, dialog, label, list, notice, popup, states } from '../../../kit';
import { node } from '../../../prefab';

/* A piece of equipment with its properties and actions. */

const WIDTH = 496;

const item = assetItem({ at: [-184, 176], scale: 1.1 });
const labelName = label({ style: 'tip', align: 'left', at: [-104, 208] });
const lbPower = label({ style: 'amount', align: 'left', at: [-104, 166] });
const labelDesc = label({ wrap: WIDTH, align: 'left', at: [-WIDTH / 2, 96] });

const attrLb = label({ name: 'attrLb', align: 'left', at: [-WIDTH / 2 + 20, 0] });
const attrValLb = label({ name: 'attrValLb', style: 'sum', align: 'right', at: [WIDTH / 2 - 20, 0] });
const line = node({ size: [WIDTH, 48] }, [attrLb, attrValLb]);
const listAttrs = list({ size: [WIDTH, 200], at: [0, -54], row: line });

const [left, right, foot] = [-118, 118, -216];
const btnSell = button('blue', { text: '出售', width: 210, at: [left, foot] });
const btnHeC = button('yellow', { text: '合成', width: 210, at: [right, foot] });
const btnUnload = button('blue', { text: '卸下', width: 210, at: [left, foot] });
const btnInstead = button('yellow', { text: '更换', width: 210, at: [right, foot] });
const btnDress = button('yellow', { text: '穿戴', width: 240, at: [0, foot] });

const content = node({ name: 'content' }, [
  notice([508, 148], { at: [0, 180] }),
  item,
  labelName,
  lbPower,
  labelDesc,
  listAttrs,
  btnSell,
  btnHeC,
  btnUnload,
  btnInstead,
  btnDress,
]);
const window = dialog({ title: '装备', size: [560, 600], close: true }, [content]);
const [LOW, WHOLE] = [
  [560, 480],
  [560, 600],
] as const;
const [LOWERED, MIDDLE] = [
  [0, -60],
  [0, 0],
] as const;
const size = window.with(
  'StateView',
  states(
    { of: window, size: [LOW, WHOLE, WHOLE, WHOLE] },
    { of: content, at: [LOWERED, MIDDLE, MIDDLE, MIDDLE] },
  ),
);

export default popup(window).with('EquipInfoUI', {
  size,
  item,
  labelName,
  labelDesc,
  lbPower,
  listAttrs,
  btnSell,
  btnHeC,
  btnUnload,
  btnInstead,
  btnDress,
});
