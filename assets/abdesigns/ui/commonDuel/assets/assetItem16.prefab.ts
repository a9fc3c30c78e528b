import { iconPart } from '../../../../kit/pieces/itemParts';

export default iconPart();
