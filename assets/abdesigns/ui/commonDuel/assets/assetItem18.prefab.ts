import { pieceMark } from '../../../../kit/pieces/itemParts';

export default pieceMark();
