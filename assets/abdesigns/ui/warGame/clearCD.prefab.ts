import { button, COMMON, dialog, image, label, popup, sideBySide } from '../../../kit';
import { textColours } from '../../../kit/colours';

/* Ends the waiting time after a capture, for a price. */

const countDownLb = label({ name: 'rest', style: 'sum', fontSize: 38, at: [0, 84] });
const costIcon = image(`${COMMON}/diamond`, { name: 'costIcon', size: [40, 40] });
const label_num = label({ name: 'label_num', style: 'sum', fontSize: 26 });
const timesLb = label({ name: 'times', style: 'sum', fontSize: 23 });
const costIcon2 = image(`${COMMON}/diamond`, { name: 'costIcon2', at: [-62, 4], size: [40, 40] });
const costLb = label({
  name: 'cost',
  style: { size: 30, colour: textColours.onYellow, font: 'number' },
  at: [6, 4],
});

const btnCancel = button('blue', { name: 'cancel', text: '取消', at: [-124, -122] });
const btnConfirm = button('yellow', { name: 'confirm', width: 220, at: [112, -122] }).add(costIcon2, costLb);

const window = dialog({ title: '占领冷却', size: [560, 400] }, [
  countDownLb,
  sideBySide({ at: [0, 18], gap: 8 }, [
    label({ text: '花费', style: 'body' }),
    costIcon,
    label_num,
    label({ text: '立即结束冷却？', style: 'body' }),
  ]),
  sideBySide({ at: [0, -40], gap: 8 }, [label({ text: '今日剩余次数', style: 'caption' }), timesLb]),
  btnCancel,
  btnConfirm,
]);
export default popup(window).with('WarClearCDUI', {
  costIcon,
  costIcon2,
  label_num,
  costLb,
  timesLb,
  countDownLb,
  btnCancel,
  btnConfirm,
});
