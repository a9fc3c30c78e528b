import { itemLight } from '../../../../../../kit/pieces/itemEffects';

/** Around what is precious. */
export default itemLight('#FFE7A8');
