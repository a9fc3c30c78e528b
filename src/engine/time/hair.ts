/** Tolerance in seconds: sums of frame times miss a round number by a tiny amount. */
export const HAIR = 1e-6;
