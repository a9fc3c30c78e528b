import { numberOf } from '../../../../kit/pieces/itemParts';

export default numberOf();
