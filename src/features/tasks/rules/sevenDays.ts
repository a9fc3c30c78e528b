import { DAY_S } from '../../../base/durations';

/** The days that have tasks. */
export const TASK_DAYS = 7;
/** Seconds from the start of the tasks to their end. */
export const SEVEN_DAYS_LAST = 10 * DAY_S;

/** Whether the tasks run at `now`; `openTsp` is their start in seconds, 0 before the system opens. */
export const isRunning = (openTsp: number, now: number): boolean =>
  openTsp > 0 && now >= openTsp && now < openTsp + SEVEN_DAYS_LAST;

/** Days since the start, from 1; not limited to the days with tasks. */
export const daysSince = (openTsp: number, now: number): number => Math.floor((now - openTsp) / DAY_S) + 1;

/** The last day whose tasks are open. */
export const openDays = (openTsp: number, now: number): number =>
  Math.min(daysSince(openTsp, now), TASK_DAYS);

/** Points that each task adds for the boxes. */
export const POINTS = 10;
