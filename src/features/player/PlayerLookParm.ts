/** Where a player's card is looked at from: it shows the heroes of that place. */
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
