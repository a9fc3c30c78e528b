import { teamHead } from '../../../kit';

export default teamHead();
