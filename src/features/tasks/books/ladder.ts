import type { Asset } from '../../../base/tables';
import { dueSteps, type Place } from '../rules/books';
import { type HankbookRow, type HankbookType, RowState } from './HankbookDefine';

/*
 * The rules that all books share. A book is told by where the player is, a step by what it asks for.
 */

interface Step {
  id: number;
  /** Points that the step needs. */
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

/** Progress from the previous step (`before` points) to this one (`goal` points), from 0 to 1. */
export function fillOf(points: number, before: number, goal: number): number {
  if (goal === 0 || goal <= before) return points >= goal ? 1 : 0;
  return Math.min(Math.max((points - before) / (goal - before), 0), 1);
}

export function freeState({ idx }: Place, id: number, fill: number): RowState {
  if (id <= idx) return RowState.taken;
  return fill === 1 ? RowState.ready : RowState.ahead;
}

export function paidState({ idxs, isUnlocked, points }: Place, id: number, goal: number, fill: number) {
  if (id <= idxs) return RowState.taken;
  return fill === 1 && isUnlocked && goal <= points ? RowState.ready : RowState.locked;
}

/** Whether a reward can be claimed. */
export function hasReward(place: Place, steps: readonly Pick<Step, 'id' | 'roleLevel'>[]): boolean {
  const { free, paid } = dueSteps(place, steps);
  return free.length > 0 || paid.length > 0;
}

/** Builds a row of the list; `before` is the points that the previous step needs. */
export function rowOf(
  { id, roleLevel, reward, moreReward }: Step,
  place: Place,
  before: number,
  typeId: HankbookType,
): HankbookRow {
  const fill = fillOf(place.points, before, roleLevel);
  return {
    id,
    roleLevel,
    reward,
    moreReward,
    idx: place.idx,
    idxs: place.idxs,
    idxIndex: freeState(place, id, fill),
    idxsIndex: paidState(place, id, roleLevel, fill),
    isEnableHight: place.isUnlocked,
    typeId,
  };
}
