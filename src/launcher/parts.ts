import { lateRecord } from './lateRecord';

/**
 * What configuration, reports and connection use of the rest of the client, each under its own name. The start of
 * the client says what there is and fills the record, since these files are loaded by the very classes that they call;
 * tests give just what is named there.
 */
export interface LaunchParts {}

export const parts = lateRecord<LaunchParts>('parts', ['Launch']);
