import { itemLight } from '../../../../../../kit/pieces/itemEffects';

/** The light around a precious item. */
export default itemLight('#FFE7A8');
