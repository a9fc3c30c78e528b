import { playerFrame } from '../../../../kit/pieces/itemParts';

export default playerFrame();
