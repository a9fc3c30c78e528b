import { movingHead } from './movingHead';

export default movingHead('16_1', 'rose');
