import { itemLight } from '../../../kit/pieces/itemEffects';

/** Around a reward that can be taken. */
export default itemLight();
