import { sheet } from '../../../../art';
import { backdrop, evenings, stands } from '../../../../kit/scenery';

export default sheet({ stands: backdrop(stands(evenings.sunset)) });
