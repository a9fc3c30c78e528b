import { sheet } from '../../../../art';
import { giftRow, giftSign, giftTabLight, giftTitle } from '../../../../kit/draw';
import { giftTones } from '../../../../kit/giftTones';

export default sheet({
  tjlb_gz: giftRow(giftTones.sale),
  tjlb_img_tj: giftSign('present'),
  tjlb_tittle_bg: giftTitle(giftTones.sale),
  tab_light: giftTabLight(),
});
