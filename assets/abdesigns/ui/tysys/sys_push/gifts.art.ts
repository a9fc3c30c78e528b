import { sheet } from '../../../../art';
import { giftRow, giftSign, giftTabLight, giftTitle } from '../../../../kit/draw';
import { giftTones } from '../../../../kit/giftTones';

export default sheet({
  tjlb_gz: giftRow(giftTones.sale),
  tjlb_img_tj: giftSign('present'),
  tjlb_tittle_bg: giftTitle(giftTones.sale),
  tab_light: giftTabLight(),
  // the icon of a gift's main content
  sign_diamonds: giftSign('cut-diamond'),
  sign_tickets: giftSign('scroll-unfurled'),
  sign_hours: giftSign('hourglass'),
  sign_tools: giftSign('winged-sword'),
});
