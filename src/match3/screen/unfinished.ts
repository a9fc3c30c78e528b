import { LocalSave } from '../../framework/common/LocalSave';
import { Strings } from '../../framework/common/Strings';
import { Global } from '../../framework/hub/Global';
import type { XiaoMainEntity } from '../XiaoMainEntity';

/*
 * Stores on the device which board the player is in the middle of. If the page is
 * closed meanwhile, the player is told that the board starts again.
 */

const KEY = 'unfinishedBoard';
const BEGINS_ANEW = Strings.s3061003;

function nameOf({ param }: XiaoMainEntity): string {
  return param ? JSON.stringify([param.duelType, param.duelCustomData, param.xiaoCustomData]) : '';
}

export function rememberBoard(screen: XiaoMainEntity): void {
  if (screen.xcontrol.recordProcess.length === 1) LocalSave.setByPid(KEY, nameOf(screen));
}

/** Called when the player has finished the board or given it up. */
export const forgetBoard = (): void => LocalSave.setByPid(KEY, '');

/** Says that a lost board starts again. A board whose moves are replayed, as in the merged arena, is not lost. */
export function tellOfLostBoard(screen: XiaoMainEntity): void {
  const name = nameOf(screen);
  if (name && LocalSave.getByPid(KEY) === name && !screen.param?.progress?.length)
    Global.showTipId(BEGINS_ANEW);
  forgetBoard();
}
