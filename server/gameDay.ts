import { DAY_S, WEEK_S } from '../src/base/durations';
import { onTimeForAll } from './appointments';
import { type World, worldPart } from './World';

declare module './World' {
  interface WorldData {
    /** Start of the latest day that has begun, in seconds. */
    day: number;
    /** The day from which the clock was set back, as long as it may have been the right one; otherwise 0. */
    leftDay: number;
  }
}

worldPart('day', () => 0);
worldPart('leftDay', () => 0);

/** The game day starts at midnight of the game's own time zone. */
export const UTC_OFFSET = 28800;

let clock = Date.now;
/** Start of the latest day that has begun, in seconds; kept over a restart. */
let lastDay = 0;

/** The latest reading of the clock in seconds, and how often a reading was earlier than the one before. */
let [latest, setbacks] = [0, 0];

/** Sets the clock that all functions here read, so that their callers need no server at hand. */
export function keepClock(now: () => number, world?: World): void {
  clock = now;
  lastDay = world?.view.day ?? 0;
}

onTimeForAll({
  isDue: ({ world }) => world.view.day !== today(),
  keep({ world: { data } }) {
    const [before, now] = [data.day, today()];
    if (now < before) data.leftDay = before;
    // Time has gone on from where the clock was set back to.
    else if (Math.abs(now - data.leftDay) > DAY_S) data.leftDay = 0;
    data.day = now;
  },
});

let opening: () => number | undefined = () => undefined;

/** Sets the function that returns when the first player came, in seconds. */
export function keepOpening(moment: typeof opening): void {
  opening = moment;
}
/** Number of the server's present day: day 1 is the one on which its first player came. */
export const serverDay = (): number => (today() - dayStart((opening() ?? secondsNow()) * 1000)) / DAY_S + 1;

/** The clock's time in whole seconds. */
export function secondsNow(): number {
  const now = Math.floor(clock() / 1000);
  if (now < latest) setbacks++;
  latest = now;
  return now;
}

/** How often the clock was put back. After a change, saved moments may lie in the future. */
export function clockSetbacks(): number {
  secondsNow();
  return setbacks;
}

/**
 * Start of the present day in seconds. A day that has begun stays: a clock that is put back by hours brings back neither
 * the day before nor the week, month or season, which all follow from it. Only if the clock stood more than a day ahead
 * does the day go back with it.
 */
export function today(): number {
  const day = dayStart(clock());
  if (day > lastDay || lastDay - day > DAY_S) lastDay = day;
  return lastDay;
}

/** Whether a past event is dated more than a day ahead: the clock ran ahead then, and nobody should wait for that date. */
export const isAhead = (happened: number): boolean => happened - secondsNow() > DAY_S;

/** The present second, but never before `today()`: for moments that are later compared with the start of a day. */
export const momentOfToday = (): number => Math.max(secondsNow(), today());

/** The first of January 1970 was a Thursday; weeks begin on Mondays. */
const DAYS_BEFORE = 3;
export function mondayOf(seconds: number): number {
  const day = dayStart(seconds * 1000);
  const days = (day + UTC_OFFSET) / DAY_S + DAYS_BEFORE;
  return day - (days % 7) * DAY_S;
}
export const thisWeek = (): number => mondayOf(today());

/** Start of the present season in seconds, for seasons of this many weeks. */
export const seasonStart = (weeks: number): number =>
  thisWeek() - (Math.floor(thisWeek() / WEEK_S) % weeks) * WEEK_S;
/** Number of the present day in its season, from 1 on. */
export const seasonDay = (weeks: number): number => (today() - seasonStart(weeks)) / DAY_S + 1;

/** Start of this month and of the next one, in seconds. */
export function thisMonth(): [start: number, end: number] {
  const face = new Date((today() + UTC_OFFSET) * 1000);
  const startOf = (month: number): number => Date.UTC(face.getUTCFullYear(), month, 1) / 1000 - UTC_OFFSET;
  return [startOf(face.getUTCMonth()), startOf(face.getUTCMonth() + 1)];
}

/** Start of the game day, in seconds, that a moment in milliseconds falls on. */
export function dayStart(milliseconds: number): number {
  return Math.floor((milliseconds / 1000 + UTC_OFFSET) / DAY_S) * DAY_S - UTC_OFFSET;
}

/**
 * Whether data saved in the period `kept` is outdated in `period`. A period is a day, week, month or season, given by its
 * start. Only a later period outdates the data, unless the clock ran far ahead when it was saved.
 */
export const isOver = (kept: number, period: number): boolean =>
  period > kept || (period < kept && kept - today() > DAY_S);

/** Returns a part with daily data, first reset to `fresh` if it is from another day. */
export function renew<T extends { day: number }>(part: T, fresh: NoInfer<Partial<T>>): T {
  if (isOver(part.day, today())) Object.assign(part, fresh, { day: today() });
  return part;
}
