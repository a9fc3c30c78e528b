import { secondIcon } from '../../../../kit/pieces/itemParts';

export default secondIcon();
