import { timed } from '../../../../kit/pieces/itemParts';

export default timed('AssetComp28');
