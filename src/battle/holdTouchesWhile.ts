import { GameMgr } from '../framework/hub/GameMgr';

/**
 * Blocks taps while a battle is being opened. Otherwise the player could open a second battle, or a screen that covers
 * this one.
 */
export const holdTouchesWhile = <T>(work: () => Promise<T>): Promise<T> =>
  GameMgr.inst.netLoad?.holdFor(work) ?? work();
