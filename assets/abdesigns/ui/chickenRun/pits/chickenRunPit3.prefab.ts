import { pit } from './pit';

const fields = pit('sky');
export default fields.bgSp.with('ChickenRunPit3', fields);
