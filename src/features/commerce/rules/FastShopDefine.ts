/** Ids of quick purchases in their table. */
export enum ConfigId {
  jjjf = 1,
  arenaPeak = 2,
}
