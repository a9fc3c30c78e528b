import { itemLight } from '../../../kit/pieces/itemEffects';

/** The light around a reward that can be taken. */
export default itemLight();
