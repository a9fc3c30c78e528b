import { ornaments } from '../../../../kit/pieces/itemParts';

export default ornaments();
