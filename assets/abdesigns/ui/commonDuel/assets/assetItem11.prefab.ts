import { wordPart } from '../../../../kit/pieces/itemParts';

export default wordPart();
