import { starRow } from '../../../../kit/pieces/itemParts';

export default starRow();
