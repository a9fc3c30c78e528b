import { itemLight } from '../../../../kit/pieces/itemEffects';

export default itemLight('#C9A8FF');
