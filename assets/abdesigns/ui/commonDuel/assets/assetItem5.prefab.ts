import { heroOverlay } from '../../../../kit/pieces/itemParts';

export default heroOverlay();
