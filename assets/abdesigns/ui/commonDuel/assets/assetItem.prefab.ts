import { assetItem } from '../../../../kit';

export default assetItem();
