import { image, SCREENS } from '../../../../kit';
import { way } from './lines';

const AT = [104, 0] as const;
const ground = image(`${SCREENS}/pill`, { name: 'cm_di_01', at: [78, 0], size: [116, 44] });

export default way('ui/tysys/sysgodwar/img/final', [0, 0], AT, [ground]);
