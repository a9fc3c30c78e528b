import { sheet } from '../../../art';
import { farm } from '../../../kit/games/farm';
import { backdrop } from '../../../kit/scenery';

export default sheet({ chicken_meadow: backdrop(farm()) });
