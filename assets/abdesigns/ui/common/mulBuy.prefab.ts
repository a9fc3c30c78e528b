import { popup } from '../../../kit';
import { buyDialog } from './buyDialog';

const { window, one, all, fields } = buyDialog();

export default popup(window).with('MulBuyView', {
  ...fields,
  priceSp: one.icon,
  priceLb: one.sum,
  priceBtnSp: all.icon,
  priceBtnLb: all.sum,
});
