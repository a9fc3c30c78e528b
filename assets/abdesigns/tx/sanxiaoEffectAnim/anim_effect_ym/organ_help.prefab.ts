import { boardMissile } from '../../../../kit/fight';

/** Of those that help. */
export default boardMissile('#FFC93C', '#FFFFFF');
