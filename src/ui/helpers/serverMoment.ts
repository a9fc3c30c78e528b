import { DAY_MS, HOUR_MS } from '../../base/durations';
import { GameModel } from '../../models/GameModel';

/**
 * Shifts a time by the server's UTC offset, so that UTC functions return the server's local time. All times are in
 * milliseconds.
 */
const onServerClock = (time: number): number => time + offset();
const offset = (): number => GameModel.inst.MGlobal.utcOffset * 1000;

/** A full hour, in the server's time zone, on the day of `time` or `daysLater` days after it. */
export function serverMoment(time: number, hour: number, daysLater = 0): number {
  const day = Math.floor(onServerClock(time) / DAY_MS) + daysLater;
  return day * DAY_MS + hour * HOUR_MS - offset();
}

/** The weekday in the server's time zone, with 0 for Sunday. */
export const serverWeekday = (time: number): number => new Date(onServerClock(time)).getUTCDay();
