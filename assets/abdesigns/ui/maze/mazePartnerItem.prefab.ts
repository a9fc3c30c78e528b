import { partnerRow } from './cards';

export default partnerRow();
