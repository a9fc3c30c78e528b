import { sheet } from '../../../../art';
import { giftLight, titlePicture } from '../../../../kit/draw';
import { giftTones } from '../../../../kit/giftTones';
import { backdrop, offerGround } from '../../../../kit/scenery';

export default sheet({
  xjlb_bg: backdrop(offerGround(giftTones.chick)),
  xjlb_word_1: titlePicture('小鸡礼包'),
  xjlb_img_bg: giftLight(giftTones.chick),
});
