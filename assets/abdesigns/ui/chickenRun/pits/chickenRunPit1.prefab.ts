import { pitFrame, risingPit } from './pit';

const frameSp = pitFrame();
const fields = risingPit('grass', [frameSp]);
export default fields.bgSp.with('ChickenRunPit1', { ...fields, frameSp });
