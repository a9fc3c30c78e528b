import { ground } from '../../../../kit/pieces/itemParts';

export default ground();
