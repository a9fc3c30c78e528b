/** Each table row that a tree is built from names one node and, in another column, its parents or its children. */
export enum BuildTreeDir {
  /** The other column names children. */
  Down = -1,
  /** There is no other column. */
  None = 0,
  /** The other column names parents. */
  Up = 1,
}
