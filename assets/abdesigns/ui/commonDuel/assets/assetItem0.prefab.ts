import { kuang } from '../../../../kit/pieces/itemParts';

export default kuang();
