import { PSC } from '../base/PSC';
import { GameMgr } from '../framework/hub/GameMgr';

/** A battle is on its way. Touches wait: else the player begins the next one, or opens what would lie over this one. */
export async function untouched<T>(work: () => Promise<T>): Promise<T> {
  const { netLoad } = GameMgr.inst;
  netLoad?.addAwaitPsc(PSC.BatUrl);
  try {
    return await work();
  } finally {
    netLoad?.delAwaitPsc(PSC.BatUrl);
  }
}
