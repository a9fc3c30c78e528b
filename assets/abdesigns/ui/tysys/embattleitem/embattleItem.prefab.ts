import { teamPlace } from '../../../../kit';

export default teamPlace();
