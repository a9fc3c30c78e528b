import { sheet } from '../../../art';
import { figurePicture, ofUnits } from '../../../kit/characters';

/** Stand-ins for figures that need not move yet. */
export default sheet(ofUnits((who) => figurePicture(who)));
