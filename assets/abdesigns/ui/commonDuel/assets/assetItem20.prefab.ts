import { heroStarPart } from '../../../../kit/pieces/itemParts';

export default heroStarPart();
