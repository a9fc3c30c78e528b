import { risingPit } from './pit';

const fields = risingPit('sand');
export default fields.bgSp.with('ChickenRunPit2', fields);
