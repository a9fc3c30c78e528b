import { sheet } from '../../../../art';
import { figurePicture, ofHeroes } from '../../../../kit/characters';

/** Whole figures of heroes, 1.5 times as large as in the fight. */
export default sheet(ofHeroes((who) => figurePicture(who, 1.5)));
