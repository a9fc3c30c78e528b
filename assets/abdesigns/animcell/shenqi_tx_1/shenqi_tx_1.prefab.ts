import { itemLight } from '../../../kit/pieces/itemEffects';

export default itemLight('#FFE27A');
