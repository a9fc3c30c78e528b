import { pricePart } from '../../../../kit/pieces/itemParts';

export default pricePart();
