import { itemLight } from '../../../../kit/pieces/itemEffects';

export default itemLight('#FFE0A0');
