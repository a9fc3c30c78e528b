import { LocalSave } from '../../framework/common/LocalSave';
import { Global } from '../../framework/hub/Global';
import type { XiaoMainEntity } from '../XiaoMainEntity';

/*
 * The board in the middle of which the player is, kept on his device: when the page gets lost with it, he is told that
 * it begins anew.
 */

const KEY = 'unfinishedBoard';
const BEGINS_ANEW = 3061003;

function nameOf({ param }: XiaoMainEntity): string {
  return param ? JSON.stringify([param.duelType, param.duelCustomData, param.xiaoCustomData]) : '';
}

export function rememberBoard(screen: XiaoMainEntity): void {
  if (screen.xcontrol.recordProcess.length === 1) LocalSave.setByPid(KEY, nameOf(screen));
}

/** He has ended it, or given it up. */
export const forgetBoard = (): void => LocalSave.setByPid(KEY, '');

/** A round of the merged arena goes on where it was. */
export function tellOfLostBoard(screen: XiaoMainEntity): void {
  const name = nameOf(screen);
  if (name && LocalSave.getByPid(KEY) === name && !screen.param?.progress?.length)
    Global.showTipId(BEGINS_ANEW);
  forgetBoard();
}
