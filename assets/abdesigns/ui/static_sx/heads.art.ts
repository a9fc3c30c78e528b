import { sheet } from '../../../art';
import { ofUnits, piecePicture } from '../../../kit/characters';
import { onCells } from '../../../kit/draw';

/** The heads on the pieces of the board. */
export default sheet(onCells(ofUnits(piecePicture)));
