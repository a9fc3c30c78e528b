import { boardMissile } from '../../../../kit/fight';

/** Of those that do harm. */
export default boardMissile('#B064EA', '#F4DAFF');
