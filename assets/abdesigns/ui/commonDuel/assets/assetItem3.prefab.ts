import { timePart } from '../../../../kit/pieces/itemParts';

export default timePart();
