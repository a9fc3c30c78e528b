import { GameModel } from '../../models/GameModel';

const HOUR = 3600 * 1000;
const DAY = 24 * HOUR;

/** A moment as it would be if the server's clock showed UTC. All times are in milliseconds. */
const onServerClock = (time: number): number => time + offset();
const offset = (): number => GameModel.inst.MGlobal.utcOffset * 1000;

/** The full hour of the server's day in which a time lies, or of a later day. */
export function serverMoment(time: number, hour: number, daysLater = 0): number {
  const day = Math.floor(onServerClock(time) / DAY) + daysLater;
  return day * DAY + hour * HOUR - offset();
}

/** 0 for Sunday. */
export const serverWeekday = (time: number): number => new Date(onServerClock(time)).getUTCDay();
