import { sheet } from '../../../art';
import { altarCourt, backdrop } from '../../../kit/scenery';

export default sheet({ altar_di: backdrop(altarCourt()) });
