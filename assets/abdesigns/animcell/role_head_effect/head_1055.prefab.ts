import { movingHead } from './movingHead';

export default movingHead('10_1', 'violet');
