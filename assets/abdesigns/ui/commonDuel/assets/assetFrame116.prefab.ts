import { frameCount } from '../../../../kit/pieces/itemParts';

export default frameCount();
