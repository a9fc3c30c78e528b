import { column } from './lines';
import { attrRow, beastSlot } from './pieces';
import { risen } from './risen';

const preEquipItem = beastSlot({ name: 'before', at: [-150, 0] });
const nextEquipItem = beastSlot({ name: 'after', at: [96, 14], scale: 1.4 });
const attrLy = column(attrRow(480, true, true), { name: 'attrs', at: [0, 96] });
const { root, preLvLb, nextLvLb } = risen(preEquipItem, nextEquipItem, attrLy, 340);

export default root.with('BeastEquipLvUpSuccesUI', {
  preEquipItem,
  nextEquipItem,
  preLvLb,
  nextLvLb,
  attrLy,
});
