import { levelAndName } from '../../../../kit/pieces/itemParts';

export default levelAndName();
