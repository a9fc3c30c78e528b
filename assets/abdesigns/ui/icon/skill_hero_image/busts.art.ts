import { sheet } from '../../../../art';
import { bustPicture, ofFamilies } from '../../../../kit/characters';

/** For the banner of a great skill. */
export default sheet(ofFamilies('skill_hero_{0}', bustPicture));
