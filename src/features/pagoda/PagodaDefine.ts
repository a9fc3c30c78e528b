import type { Asset } from '../../base/tables';
import type { AssetInfo } from '../../framework/hub/AssetInfo';

/** How far the player has come with a floor; also the looks of its row. */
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
  /** The highest floor that the player had won then. */
  passId: number;
  reward: readonly Asset[];
  /** It has a box. */
  isTop: boolean;
}

/** Null is the foot of the tower. */
export type FloorRow = FloorEntry | null;

/** What `llPagodaMonsterDialog` opens with. */
export interface Garrison {
  passId: number;
  team: readonly AssetInfo[];
  /** The properties of each. */
  attrs: readonly number[][];
  power: number;
}
