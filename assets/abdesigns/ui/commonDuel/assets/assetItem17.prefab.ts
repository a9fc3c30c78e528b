import { materialPart } from '../../../../kit/pieces/itemParts';

export default materialPart();
