/** Row ids of the lucky wheel's parameters. */
export enum TurntableParm {
  /** Number of diamonds with which the pool is drawn as full. */
  pool = 1,
  /** Share of the pool that the first prize brings, in percent. */
  share = 2,
  /** Diamonds that a draw adds to the pool. */
  growth = 3,
  score = 4,
  one = 5,
  ten = 6,
  prices = 7,
  freeDraws = 8,
}
