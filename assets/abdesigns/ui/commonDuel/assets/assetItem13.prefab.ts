import { singledOut } from '../../../../kit/pieces/itemParts';

export default singledOut();
