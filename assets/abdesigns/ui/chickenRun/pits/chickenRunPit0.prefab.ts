import { image } from '../../../../kit';
import { pit } from './pit';

const fields = pit('gold', [image('ui/chickenRun/img/home', { at: [0, 10], size: [66, 66] })]);
export default fields.bgSp.with('ChickenRunPit0', fields);
