import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** The icons of the weapons that players can take onto the board. */
export default sheet({
  xweapon_1: iconPicture('scroll-unfurled', 'parchment', 78),
  xweapon_2: iconPicture('hunting-horn', 'gold', 78),
  xweapon_3: iconPicture('war-pick', 'silver', 78),
  xweapon_4: iconPicture('dust-cloud', 'mint', 78),
  xweapon_5: iconPicture('wrapped-sweet', 'rose', 78),
  xweapon_6: iconPicture('tornado', 'sky', 78),
});
