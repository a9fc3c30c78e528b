import { Strings } from '../framework/common/Strings';
import { Global } from '../framework/hub/Global';

/** The player has closed or opened the padlock of a hero or stone, and reads what it is good for. */
export function sayLock(isLocked: number): void {
  Global.showTipId(isLocked ? Strings.s200374 : Strings.s2450040);
}
