import { sheet } from '../../../../art';
import { bustPicture, ofFamilies } from '../../../../kit/characters';

/** The busts of heroes for the banners of their skills. */
export default sheet(ofFamilies('skill_hero_{0}', bustPicture));
