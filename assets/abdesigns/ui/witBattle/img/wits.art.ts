import { sheet } from '../../../../art';
import { backdrop, lair, lairs } from '../../../../kit/scenery';

export default sheet({ lair: backdrop(lair(lairs.deep)) });
