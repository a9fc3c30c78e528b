import { onlyButtons } from './lines';

export default onlyButtons([104, 0]);
