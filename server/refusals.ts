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
  /** The event is over, and what the player had earned in it has gone out. */
  mailed: 4049012,
  /** The event is over, and what the player had earned in it is about to go out. */
  over: 3190010,
  /** Somebody else has the name. */
  nameTaken: 4049009,
  noPlaceForHeroes: 4049010,
  /** This pill can raise nothing more. */
  allIsFull: 4049011,
  /** The moves of a board don't lead where they should. */
  board: 4049008,

  // what players write for others
  noText: 4049101,
  longText: 4049102,
  words: 4049103,

  // what players do with each other
  fullOfFriends: 4049104,
  /** The other one has no room. */
  otherIsFull: 4049105,
  tooSoon: 4049106,
  noGuild: 4049107,

  // guilds
  /** His post does not allow it. */
  noRight: 4049150,
  fullGuild: 4049151,
  /** The name is another guild's. */
  takenName: 4049152,
  /** He has a guild already. */
  inGuild: 4049153,
  lowLevel: 4049154,
  /** He has just left one. */
  resting: 4049155,
  leads: 4049156,
  /** It takes nobody in. */
  closedGuild: 4049157,
  /** The next boss has not come yet. */
  noBoss: 4041388,
  /** The trial is over: its output waits. */
  ready: 4049170,
  /** A round of the god war is fought, or its teams can no longer be changed. */
  isFought: 4049180,
  teamsAreClosed: 4049181,
  /** Its champion, once a day. */
  liked: 4049182,
  /** Somebody else has taken the workshop meanwhile. */
  otherHolder: 4049200,
  /** The client asks for the maze anew. */
  otherMaze: 4040804,
} as const;
