import { effectLayer } from '../../../../kit/pieces/itemParts';

export default effectLayer();
