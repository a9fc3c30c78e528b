import { wordsPart } from '../../../../kit/pieces/itemParts';

export default wordsPart();
