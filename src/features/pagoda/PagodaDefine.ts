import type { Asset } from '../../base/tables';
import type { AssetInfo } from '../../framework/hub/AssetInfo';

/** The player's progress with a floor; also the states of its row. */
export enum FloorState {
  passed = 0,
  next = 1,
  locked = 2,
}

/** A floor of the main screen's list. */
export interface FloorEntry {
  id: number;
  state: FloorState;
  layer: number;
  /** The highest floor that the player had won when the entry was made. */
  passId: number;
  reward: readonly Asset[];
  /** Whether the floor has a box. */
  isTop: boolean;
}

/** Null stands for the foot of the tower. */
export type FloorRow = FloorEntry | null;

/** Parameter of `llPagodaMonsterDialog`. */
export interface Garrison {
  passId: number;
  team: readonly AssetInfo[];
  /** The properties of each enemy. */
  attrs: readonly number[][];
  power: number;
}
