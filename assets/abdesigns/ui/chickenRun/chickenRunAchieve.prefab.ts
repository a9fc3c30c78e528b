import { label, list, panel, popup, sideBySide, slot } from '../../../kit';

/* The rewards for collected badges. */

const icon = slot({ name: 'icon', size: [52, 52] });
const resLab = label({ name: 'badges', style: 'sum', fontSize: 32 });
const itemList = list({
  size: [624, 640],
  at: [0, -66],
  edge: 8,
  row: 'ui/chickenRun/chickenRunAchieveItem',
});
const window = panel({ title: '徽章成就', size: [672, 900] }, [
  sideBySide({ name: 'held', at: [0, 300], gap: 10 }, [
    label({ text: '已收集', style: 'body' }),
    icon,
    resLab,
  ]),
  itemList,
]);
export default popup(window).with('ChickenRunAchieveView', { itemList, icon, resLab });
