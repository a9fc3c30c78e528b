import { popup } from '../../../kit';
import { buyDialog } from './buyDialog';

const { window, one, all, fields } = buyDialog();

export default popup(window).with('MulBuySecView', {
  ...fields,
  unitPriceNode: one.whole,
  unitPriceSp: one.icon,
  unitPriceLb: one.sum,
  priceSp: all.icon,
  priceLb: all.sum,
});
