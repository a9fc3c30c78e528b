import type { ModelMLine } from '../campaign/ModelMLine';
import { GameModel } from '../models/GameModel';

/*
 * What tasks need of features that are still to come.
 */

type Idle = ModelMLine & { getDayTaskRewards?(pass: number, kind: number, base: number): number };

/** An amount that grows with the idle output of a pass. */
export const getDayTaskRewards = (pass: number, kind: number, base: number): number =>
  (GameModel.inst.MMLine as Idle).getDayTaskRewards?.(pass, kind, base) ?? base;
