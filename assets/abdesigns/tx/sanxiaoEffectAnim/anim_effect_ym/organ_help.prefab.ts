import { boardMissile } from '../../../../kit/fight';

/** The missile of organs that help the player. */
export default boardMissile('#FFC93C', '#FFFFFF');
