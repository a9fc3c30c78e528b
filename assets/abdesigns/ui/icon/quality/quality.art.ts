import { each, sheet } from '../../../../art';
import { QUALITIES } from '../../../../kit/colours';
import { cardPicture, cardVeilPicture, emptyItemPicture, itemPicture } from '../../../../kit/draw';

const twoDigits = QUALITIES.map((quality) => `0${quality}`);
/** The numbers of the cards' pictures; the first one is for blue. */
const GRADES = [1, 2, 3, 4, 5, 6, 7];

export default sheet({
  cm_bag_00: emptyItemPicture(),
  ...each('cm_bag_{0}', twoDigits, (quality) => itemPicture(Number(quality))),
  ...each('cm_di_{0}', QUALITIES, itemPicture),
  ...each('cm_dj_bg{0}', QUALITIES, itemPicture),
  ...each('cm_yxpzdi_{0}', GRADES, (grade) => cardPicture(grade + 2)),
  ...each('card_veil_{0}', QUALITIES.slice(2), cardVeilPicture),
});
