import { sheet } from '../../../../../art';
import { giftLight, titlePicture } from '../../../../../kit/draw';
import { giftTones } from '../../../../../kit/giftTones';
import { backdrop, offerGround } from '../../../../../kit/scenery';

export default sheet({
  tjlb_bg: backdrop(offerGround(giftTones.sale)),
  tjlb_word_1: titlePicture('特价礼包'),
  tjlb_img_bg: giftLight(giftTones.sale),
});
