import { costLine } from '../../../kit';

export default costLine();
