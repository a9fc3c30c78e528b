import { talk } from './talk';

export default talk(1);
