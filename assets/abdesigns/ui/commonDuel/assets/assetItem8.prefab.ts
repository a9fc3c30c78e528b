import { stoneFace } from '../../../../kit/pieces/itemParts';

export default stoneFace();
