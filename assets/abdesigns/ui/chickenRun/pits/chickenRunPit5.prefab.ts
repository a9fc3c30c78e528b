import { pit } from './pit';

const fields = pit('violet');
export default fields.bgSp.with('ChickenRunPit5', fields);
