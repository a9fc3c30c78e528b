import { sheet } from '../../../../../art';
import { giftLight, giftRow, giftSign, giftTitle, titlePicture } from '../../../../../kit/draw';
import { giftTones } from '../../../../../kit/giftTones';
import { backdrop, offerGround } from '../../../../../kit/scenery';

const { signIn } = giftTones;

export default sheet({
  qdlb_bg: backdrop(offerGround(signIn)),
  qdlb_word_1: titlePicture('签到礼包'),
  qdlb_gz: giftRow(signIn),
  qdlb_img_bg: giftLight(signIn),
  qdlb_img_qd: giftSign('calendar'),
  qdlb_tittle_bg: giftTitle(signIn),
});
