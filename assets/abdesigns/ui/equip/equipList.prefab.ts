import { closeButton, empty, list, panel, popup } from '../../../kit';

/* The equipment that a hero can wear in one slot. */

const m_btnClose = closeButton();
const m_listEquips = list({
  size: [632, 800],
  at: [0, -40],
  grid: true,
  gap: 9,
  edge: 8,
  row: 'ui/commonDuel/assets/assetItem',
});

const nothing = empty('没有可以穿戴的装备', { hidden: true });

export default popup(
  panel({ title: '选择装备', size: [672, 980], close: m_btnClose }, [m_listEquips, nothing]),
).with('EquipListUI', { m_listEquips, m_btnClose, nothing });
