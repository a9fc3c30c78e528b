import { sheet } from '../../../../art';
import { backdrop, ruins } from '../../../../kit/scenery';

export default sheet({ ruins: backdrop(ruins()) });
