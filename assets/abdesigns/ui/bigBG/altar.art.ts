import { sheet } from '../../../art';
import { backdrop, stage } from '../../../kit/scenery';

export default sheet({ altar_di: backdrop(stage(['#E9D2FF', '#8C66DA', '#38206F'])) });
