import { stonePlace } from './pieces';

export default stonePlace();
