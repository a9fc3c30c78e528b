import { movingHead } from './movingHead';

export default movingHead('22', 'gold');
