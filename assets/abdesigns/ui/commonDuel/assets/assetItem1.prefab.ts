import { amountPart } from '../../../../kit/pieces/itemParts';

export default amountPart();
