import { MINUTE_MS } from '../../base/durations';

/** The version with which the client starts when nothing is cached. */
export const DEFAULT_SYNC_VER = 0;
/** The most requests of one model per run: records that still differ afterwards are left as they are. */
export const MODEL_SYNC_MAX_CNT = 3;
/** Milliseconds between two saves of all records. */
export const SET_DB_INTERVAL = 30 * MINUTE_MS;
