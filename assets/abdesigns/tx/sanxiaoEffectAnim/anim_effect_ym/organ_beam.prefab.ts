import { boardBeam } from '../../../../kit/fight';

/** Fire that runs from an organ to the edge of the board. */
export default boardBeam('#FF9430', '#FFF3A8');
