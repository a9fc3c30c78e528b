import { picture, sheet } from '../../../../art';
import { boardPicture, iconPicture } from '../../../../kit/draw';
import { boardGround, OVERHANG } from '../../../../kit/scenery';

/** The grounds around and below the board. */
export default sheet({
  night: picture([720, 890], boardGround(), { air: { bottom: OVERHANG } }),
  board: boardPicture(),
  trait: iconPicture('scroll-unfurled', 'parchment'),
  advert: iconPicture('film-strip', 'gold'),
});
