/** Row ids of the tile game's parameters. */
export enum CarnieParm {
  /** Percentages of cleared tiles that are reported to the server. */
  marks = 4,
  /** The levels for new players, and the rewards shown there. */
  levels = 5,
  rewards = 6,
}
