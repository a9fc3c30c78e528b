/** The bubbles over fighters in turns, by the number of their picture in `ui/duel/buffPop_icon/`. */
export enum BuffBubble {
  stunned = 1,
  silenced = 2,
  poisoned = 3,
  burning = 4,
  bleeding = 5,
  drained = 6,
  /** Gets no power. */
  powerless = 7,
  /** Loses power. */
  tired = 8,
  untouchable = 9,
}
