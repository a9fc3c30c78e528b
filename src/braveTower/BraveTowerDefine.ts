import type { Asset } from '../base/tables';
import type { Rec } from '../net/schema/fields';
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
