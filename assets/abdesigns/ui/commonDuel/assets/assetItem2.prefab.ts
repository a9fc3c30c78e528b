import { ownedBar } from '../../../../kit/pieces/itemParts';

export default ownedBar();
