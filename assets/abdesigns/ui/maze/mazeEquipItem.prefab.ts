import { findRow } from './cards';

export default findRow();
