import { shown } from './openings';

export default shown;
