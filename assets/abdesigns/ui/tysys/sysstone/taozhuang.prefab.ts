import { suitRow } from './pieces';

export default suitRow();
