import { button, dialog, image, label, popup, SCREENS } from '../../../kit';
import { column } from './lines';
import { attrRow, beastSlot } from './pieces';

const [preEquipItem, nextEquipItem] = [
  beastSlot({ name: 'before', at: [-130, 130] }),
  beastSlot({ name: 'after', at: [130, 130] }),
];
const [preLvLb, nextLvLb] = [
  label({ name: 'preLv', style: 'sum', at: [-130, 44] }),
  label({ name: 'nextLv', style: 'sum', colour: '#069529', at: [130, 44] }),
];
const light = image(`${SCREENS}/paper_rays`, { at: [130, 130], size: [230, 230] });
const arrow = image(`${SCREENS}/becomes`, { at: [0, 130], scale: 0.7 });
const attrLy = column(attrRow(480, true), { name: 'attrs', at: [0, 4] });
const confirm = button('yellow', { name: 'close', text: 70010, width: 240, at: [0, -206] });

export default popup(
  dialog({ title: '升级成功', size: [580, 560] }, [
    light,
    preEquipItem,
    arrow,
    nextEquipItem,
    preLvLb,
    nextLvLb,
    attrLy,
    confirm,
  ]),
).with('BeastEquipLvUpSuccesUI', { preEquipItem, nextEquipItem, preLvLb, nextLvLb, attrLy });
