import { workedOn } from '../../../../kit/pieces/itemParts';

export default workedOn();
