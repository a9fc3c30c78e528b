import { sheet } from '../../../art';
import { ofUnits, piecePicture } from '../../../kit/characters';

/** What lies on the pieces of the board. */
export default sheet(ofUnits(piecePicture));
