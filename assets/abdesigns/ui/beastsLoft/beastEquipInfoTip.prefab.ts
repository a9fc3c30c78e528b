import { assetItem, dialog, label, popup } from '../../../kit';
import { column } from './lines';
import { attrRow } from './pieces';

const item = assetItem({ name: 'assetItem', at: [-166, 66] });
const nameLb = label({ name: 'name', style: 'name', fontSize: 28, align: 'left', at: [-90, 92] });
const typeLb = label({ name: 'type', style: 'caption', align: 'left', at: [-90, 48] });
const attrLy = column(attrRow(460), { name: 'attrs', at: [0, -10] });

export default popup(dialog({ title: '神兽装备', size: [560, 360] }, [item, nameLb, typeLb, attrLy])).with(
  'BeastEquipInfoTipUI',
  { assetItem: item, nameLb, typeLb, attrLy },
);
