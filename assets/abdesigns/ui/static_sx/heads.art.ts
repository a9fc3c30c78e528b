import { sheet } from '../../../art';
import { ofUnits, piecePicture } from '../../../kit/characters';
import { onCells } from '../../../kit/draw';

/** What lies on the pieces of the board. */
export default sheet(onCells(ofUnits(piecePicture)));
