import { movingHead } from './movingHead';

export default movingHead('20_1', 'sky');
