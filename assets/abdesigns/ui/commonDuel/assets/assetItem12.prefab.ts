import { levelPart } from '../../../../kit/pieces/itemParts';

export default levelPart();
