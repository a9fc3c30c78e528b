/** Why the server refuses a request: ids of the texts that the player reads. */
export const Refused = {
  /** Nobody who keeps to the rules can have sent it. */
  invalid: 4049003,
  /** The player has less than it costs. */
  lacking: 4049004,
  /** Something else must come first. */
  early: 4049005,
  /** As often as allowed. */
  usedUp: 4049006,
  claimed: 4049007,
  /** The moves of a board don't lead where they should. */
  board: 4049008,
} as const;
