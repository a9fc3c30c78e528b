import { costItem } from '../../../kit';

export default costItem();
