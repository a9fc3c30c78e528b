/** Id of the tower's first level. */
export const FIRST_TOWER = 101;
