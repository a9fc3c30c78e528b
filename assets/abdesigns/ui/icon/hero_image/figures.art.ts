import { sheet } from '../../../../art';
import { figurePicture, ofHeroes } from '../../../../kit/characters';

/** Whole figures, half as large again as in the fight. */
export default sheet(ofHeroes((who) => figurePicture(who, 1.5)));
