import type { Asset } from '../../base/tables';
import type { Rec } from '../../net/schema/fields';
import type { Task } from './rules/tower';

/** What the server has told of a tower, and when it closes. */
export interface BraveTowerActData {
  aid: number;
  /** Floors won. */
  ceng: number;
  totalStar: number;
  totalScore: number;
  /** On the floor that comes next. */
  missionScore: number;
  ticket: number;
  mission: readonly Rec<'BraveTowerFloor'>[];
  passBoxes: readonly number[];
  compItemIds: readonly number[];
  endTime: number;
}

export enum FloorState {
  passed = 0,
  next = 1,
  locked = 2,
  /** Holds the list's end free. */
  spacer = 3,
}

export enum BoxState {
  none = 0,
  ready = 1,
  taken = 2,
  locked = 3,
}

/** A row of the main screen's list. */
export interface BraveTowerFloorItem {
  aid: number;
  passId: number;
  layer: number;
  mission: Rec<'BraveTowerFloor'> | null;
  state: FloorState;
  rewardState: BoxState;
  reward: readonly Asset[];
  starDes: readonly Task[];
}

/** It opens a fight when the free ones are used up. */
export const ITEM_BADGE = 48;

/** What a fight carries from its start to its result. */
export interface TowerFight {
  aid: number;
  ceng: number;
  passId: number;
  /** Of those who wait there. */
  power: number;
}

/** How a fight has ended. */
export interface BraveTowerResultData {
  battleType: number;
  adds: readonly Rec<'AssetItem'>[];
  ceng: number;
  /** By task of the floor: 1 when it was met. */
  stars: readonly number[];
  /** 1 for a new best. */
  tag: number;
  /** All in all, the board's, the strength's. */
  scores: readonly number[];
  customData: TowerFight;
  isWin: number;
  /** The family that has done most on the side that won, 0 for none. */
  showHeroId: number;
}
