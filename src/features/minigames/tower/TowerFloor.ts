/** What stands on a floor. */
export enum Occupant {
  base = -1,
  roof = -2,
  monster = 1,
  item = 2,
}

/** A floor, its foot or its roof. The hero's own record is shared by all floors on which he stands: he grows in it. */
export interface TowerFloor {
  type: Occupant;
  /** Of the figure, or of the thing's picture. */
  showId: number;
  /** How strong somebody is, or what a thing adds. */
  att: number;
  isMy?: boolean;
  isLeft?: boolean;
  isNpcTop?: boolean;
  /** Nobody is left here. */
  die?: boolean;
}
