import { GameMgr } from '../framework/hub/GameMgr';

/** A battle is on its way. Touches wait: else the player begins the next one, or opens what would lie over this one. */
export const untouched = <T>(work: () => Promise<T>): Promise<T> =>
  GameMgr.inst.netLoad?.holdFor(work) ?? work();
