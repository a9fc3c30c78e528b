import { DBMgr } from '../../config/DBMgr';
import { GameModel } from '../../models/GameModel';
import { millisecondsNow } from '../../models/serverClock';

/** Whether the player has not yet seen a daily reminder today. Only compares days of the week. */
export function isNewToday(tag: string): boolean {
  const last = DBMgr.inst.readDefault(tag) as number | undefined;
  const { MGlobal } = GameModel.inst;
  return !last || MGlobal.getDayByServerTime(last) !== MGlobal.getDayByServerTime();
}

export const noteSeen = (tag: string): void => DBMgr.inst.writeDefault(tag, millisecondsNow(), true);
