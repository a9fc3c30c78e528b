/** The version to start from when nothing is cached. */
export const DEFAULT_SYNC_VER = 0;
/** The most that a model may ask for in one run: one that cannot be brought in step is left as it is. */
export const MODEL_SYNC_MAX_CNT = 3;
/** Milliseconds between two saves of all records. */
export const SET_DB_INTERVAL = 1_800_000;
