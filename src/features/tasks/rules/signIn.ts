/** States of the current day's reward. */
export const READY = 1;
export const TAKEN = 2;
/** The days of a cycle. */
export const CYCLE = 7;
