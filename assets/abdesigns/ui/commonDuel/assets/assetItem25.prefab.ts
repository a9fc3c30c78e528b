import { contractMarks } from '../../../../kit/pieces/itemParts';

export default contractMarks();
