import { chosenPart } from '../../../../kit/pieces/itemParts';

export default chosenPart();
