import { GameMgr } from '../framework/hub/GameMgr';

/**
 * Holds touches back until the work has ended. A battle is on its way: by a tap the player would begin the next one, or open
 * what would lie over this one.
 */
export const holdTouchesWhile = <T>(work: () => Promise<T>): Promise<T> =>
  GameMgr.inst.netLoad?.holdFor(work) ?? work();
