import { sheet } from '../../../../../art';
import { giftLight, giftRow, giftSign, giftTab, giftTitle, titlePicture } from '../../../../../kit/draw';
import { giftTones } from '../../../../../kit/giftTones';
import { backdrop, offerGround } from '../../../../../kit/scenery';

const { privilege } = giftTones;

export default sheet({
  tqlb_bg: backdrop(offerGround(privilege)),
  tqlb_word_1: titlePicture('特权礼包'),
  tqlb_gz: giftRow(privilege),
  tqlb_img_bg: giftLight(privilege),
  tqlb_img_tq: giftSign('laurel-crown'),
  tqlb_tittle_bg: giftTitle(privilege),
  // a tab for each kind of privilege
  hdlb_tab_01: giftTab('scroll-unfurled', privilege),
  hdlb_tab_02: giftTab('clover', privilege),
  hdlb_tab_08: giftTab('winged-sword', privilege),
});
