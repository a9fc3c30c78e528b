import { itemLight } from '../../../../kit/pieces/itemEffects';

export default itemLight('#FF8A78');
