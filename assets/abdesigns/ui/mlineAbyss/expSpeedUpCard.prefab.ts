import { button, dialog, label, labelOf, popup, slot } from '../../../kit';
import { lineOf } from './idleParts';

/** Offers the card that increases idle rewards. */
const descLb = label({ name: 'words', style: 'body', wrap: 512, at: [0, 176] });
const content = lineOf([], [0, 24], 18);
const rewardSp = slot({ name: 'vip', at: [-40, -78], size: [44, 44] });
const rewardLb = label({ name: 'vipNum', style: 'sum', align: 'left', at: [-8, -78] });
const btnPrice = button('yellow', { name: 'buy', text: '¥30', width: 240, at: [0, -160] });

const window = dialog({ title: 7109500, size: [560, 500], close: true }, [
  descLb,
  content,
  rewardSp,
  rewardLb,
  btnPrice,
]);
export default popup(window).with('ExpSpeedUpCardUI', {
  content,
  btnPrice,
  priceLb: labelOf(btnPrice),
  descLb,
  rewardSp,
  rewardLb,
});
