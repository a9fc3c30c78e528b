import { round } from './lines';

export default round('wide');
