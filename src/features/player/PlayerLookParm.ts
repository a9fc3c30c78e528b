/** The feature that opens a player's card: the card shows the team used there. */
export enum PlayerLookParm {
  Default = 0,
  War = 1,
  GodWar = 2,
  ArenaPeak = 3,
  ArenaPeakEnd = 4,
  GodWarCross = 5,
  ArenaMerge = 6,
  ArenaMergeEnd = 7,
}
