import { itemLight } from '../../../../kit/pieces/itemEffects';

export default itemLight('#FF9AD8');
