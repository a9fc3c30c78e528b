import { box, picture, sheet } from '../../../../art';
import { sparkPictures } from '../../../../kit/draw/sparks';
import { CARD_SIZE } from '../../../../kit/measures';

const { light, ring, spark, beam, streak } = sparkPictures;

/** White light in the shape of a card. */
const card = picture(CARD_SIZE, box(0, 0, ...CARD_SIZE, 22, '#fff'));

/** The parts of the animations of a draw. */
export default sheet({ light, ring, spark, beam, streak, card });
