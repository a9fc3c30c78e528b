/** Rows of the turntable's parameters. */
export enum TurntableParm {
  /** Diamonds that fill the pool as it is drawn. */
  pool = 1,
  /** What the first prize takes of the pool, in percent. */
  share = 2,
  /** What a draw adds to the pool. */
  growth = 3,
  score = 4,
  one = 5,
  ten = 6,
  prices = 7,
  freeDraws = 8,
}
