import { itemLight } from '../../../../kit/pieces/itemEffects';

export default itemLight('#9AE8FF');
