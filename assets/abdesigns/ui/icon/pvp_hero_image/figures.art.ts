import { sheet } from '../../../../art';
import { figurePicture, ofFamilies } from '../../../../kit/characters';

/** Heroes who wait behind the one that fights. */
export default sheet(ofFamilies('hero_image_{0}', (who) => figurePicture(who)));
