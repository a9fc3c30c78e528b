import { timed } from '../../../../kit/pieces/itemParts';

export default timed('AssetComp27');
