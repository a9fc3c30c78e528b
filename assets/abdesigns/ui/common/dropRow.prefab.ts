import { dropRow } from '../../../kit';

/** A choice of the boxes that drop down. */
export default dropRow();
