import { button, dialog, image, label, list, popup, SCREENS } from '../../../kit';
import { weaponItem } from './pieces';

const wpComp = weaponItem({ name: 'weapon', at: [0, 150], scale: 1.3 });
const rows = list({
  size: [560, 146],
  at: [0, -58],
  grid: true,
  gap: 18,
  edge: 12,
  row: 'ui/commonDuel/assets/assetItem',
});
const soonBtn = button('yellow', { name: 'confirm', text: '快速突破', width: 280, at: [0, -194] });

export default popup(
  dialog({ title: '快速突破', size: [620, 540], close: true }, [
    image(`${SCREENS}/prize_light`, { name: 'light', at: [0, 150], size: [340, 340] }),
    wpComp,
    label({ text: '将以下低阶神器突破为所需材料', style: 'caption', at: [0, 42] }),
    rows,
    soonBtn,
  ]),
).with('WpSoonUpUI', { wpComp, list: rows, soonBtn });
