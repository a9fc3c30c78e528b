/** Kinds of floors, by what is on them. */
export enum Occupant {
  base = -1,
  roof = -2,
  monster = 1,
  item = 2,
}

/** A floor, the base or the roof. All floors share the hero's own record, in which his strength grows. */
export interface TowerFloor {
  type: Occupant;
  /** Id of the figure or of the item's picture. */
  showId: number;
  /** Strength of the figure, or what the item adds. */
  att: number;
  isMy?: boolean;
  isLeft?: boolean;
  isNpcTop?: boolean;
  /** The floor is empty. */
  die?: boolean;
}
