import { dropRow } from '../../../kit';

/** A choice in the drop-down lists. */
export default dropRow();
