import { assetItem, dialog, label, popup, notice } from '../../../kit';
import { column } from './lines';
import { attrRow } from './pieces';

const item = assetItem({ name: 'assetItem', at: [-166, 66] });
const nameLb = label({ name: 'name', style: 'tip', align: 'left', at: [-90, 92] });
const typeLb = label({ name: 'type', style: 'light', fontSize: 22, align: 'left', at: [-90, 48] });
const attrLy = column(attrRow(460), { name: 'attrs', at: [0, -10] });

export default popup(
  dialog({ title: '神兽装备', size: [560, 360] }, [
    notice([508, 148], { at: [0, 70] }),
    item,
    nameLb,
    typeLb,
    attrLy,
  ]),
).with('BeastEquipInfoTipUI', { assetItem: item, nameLb, typeLb, attrLy });
