import { sheet } from '../../../art';
import { figurePicture, ofUnits } from '../../../kit/characters';

/** Still pictures of figures, shown until their animations are needed. */
export default sheet(ofUnits((who) => figurePicture(who)));
