import { DBMgr } from '../../config/DBMgr';
import { GameModel } from '../../models/GameModel';
import { millisecondsNow } from '../../models/serverClock';

/** Whether the player has not seen today what reminds of itself each day. Only the day of the week counts. */
export function isNewToday(tag: string): boolean {
  const last = DBMgr.inst.readDefault(tag) as number | undefined;
  const { MGlobal } = GameModel.inst;
  return !last || MGlobal.getDayByServerTime(last) !== MGlobal.getDayByServerTime();
}

export const noteSeen = (tag: string): void => DBMgr.inst.writeDefault(tag, millisecondsNow(), true);
