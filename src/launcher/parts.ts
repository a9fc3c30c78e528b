import { lateRecord } from './lateRecord';

/**
 * Classes of the client that configuration, reports and connection use, by name. These files cannot import them,
 * because those classes import these files. The start of the client fills the record; tests provide only the members
 * that they need.
 */
export interface LaunchParts {}

export const parts = lateRecord<LaunchParts>('parts', ['Launch']);
