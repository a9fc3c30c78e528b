import { movingHead } from './movingHead';

export default movingHead('21', 'leaf');
