import { boardMissile } from '../../../../kit/fight';

/** The missile of organs that harm the player. */
export default boardMissile('#B064EA', '#F4DAFF');
