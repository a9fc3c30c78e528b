import { label, list, panel, popup, sideBySide } from '../../../kit';

/*
 * The gifts on sale during the chicken run.
 */

const timeLab = label({ name: 'time', style: 'sum', fontSize: 26 });
const itemList = list({ size: [624, 560], at: [0, -66], edge: 8, row: 'ui/chickenRun/chickenRunGiftItem' });
const window = panel({ title: 7104083, size: [672, 820] }, [
  sideBySide({ name: 'rest', at: [0, 258], gap: 6 }, [
    label({ text: '购买剩余时间：', style: 'caption' }),
    timeLab,
  ]),
  itemList,
]);
export default popup(window).with('ChickenRunGiftView', { timeLab, itemList });
