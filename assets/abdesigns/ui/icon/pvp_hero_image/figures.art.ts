import { sheet } from '../../../../art';
import { figurePicture, ofFamilies } from '../../../../kit/characters';

/** The figures of heroes who wait behind the fighting one. */
export default sheet(ofFamilies('hero_image_{0}', (who) => figurePicture(who)));
