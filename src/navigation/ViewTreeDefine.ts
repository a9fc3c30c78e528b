/** What the names in a row of a tree are to the row's own node */
export enum BuildTreeDir {
  /** Its children */
  Down = -1,
  None = 0,
  /** Its parents */
  Up = 1,
}
