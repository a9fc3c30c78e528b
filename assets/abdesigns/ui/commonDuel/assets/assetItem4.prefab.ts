import { redPart } from '../../../../kit/pieces/itemParts';

export default redPart();
