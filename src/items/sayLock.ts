import { Strings } from '../framework/common/Strings';
import { Global } from '../framework/hub/Global';

/** Tells the player, after he has locked or unlocked a hero or stone, what the lock does. */
export function sayLock(isLocked: number): void {
  Global.showTipId(isLocked ? Strings.s200374 : Strings.s2450040);
}
