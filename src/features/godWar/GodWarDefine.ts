/** The parts in which the tournaments are shown, and up to which round something is allowed. */

/** Of the war here. */
export enum HalfArea {
  None = 0,
  Top = 1,
  Bot = 2,
  Final = 3,
}

/** Of the war of all servers: four groups and those who come out of them. */
export enum CrossArea {
  None = 0,
  One = 1,
  Tow = 2,
  Three = 3,
  Four = 4,
  Final = 5,
}

export const GodWarDefine = {
  HalfArea,
  CrossArea,
  /** Teams can be changed while these are fought for. */
  EditTeamRank: 8,
  CrossEditTeamRank: 16,
  /** From here on the players of all servers stand in an order of their own. */
  CrossRandomRank: 8,
} as const;
