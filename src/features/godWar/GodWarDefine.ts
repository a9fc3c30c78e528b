/** The parts of the tournaments' brackets, and the ranks at which rules change. */

/** Parts of the local war. */
export enum HalfArea {
  None = 0,
  Top = 1,
  Bot = 2,
  Final = 3,
}

/** Parts of the cross-server war: four groups and the final. */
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
  /** Teams can be changed only before the round whose winners reach this rank. */
  EditTeamRank: 8,
  CrossEditTeamRank: 16,
  /** From this rank on, the players of all servers are placed in a new order. */
  CrossRandomRank: 8,
} as const;
