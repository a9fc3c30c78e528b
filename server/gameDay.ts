import { onTimeForAll } from './appointments';
import { type World, worldPart } from './World';

declare module './World' {
  interface WorldData {
    /** The last one that has begun. */
    day: number;
  }
}

worldPart('day', () => 0);

/** The game day starts at midnight of the game's own time zone. */
export const UTC_OFFSET = 28800;
export const DAY = 86400;

let clock = Date.now;
/** The last day that has begun, also before a restart. */
let lastDay = 0;

/** In seconds, when the clock was asked last; and how often it stood earlier than the time before. */
let [latest, setbacks] = [0, 0];

/** For what happens without a request at hand. */
export function keepClock(now: () => number, world?: World): void {
  clock = now;
  lastDay = world?.view.day ?? 0;
}

onTimeForAll({
  isDue: ({ world }) => world.view.day !== today(),
  keep: ({ world }) => void (world.data.day = today()),
});

let opening: () => number | undefined = () => undefined;

/** Tells when the first player came, in seconds. */
export function keepOpening(moment: typeof opening): void {
  opening = moment;
}
/** The day of the server, from 1 on: it opens with its first player. */
export const serverDay = (): number => (today() - dayStart((opening() ?? secondsNow()) * 1000)) / DAY + 1;

/** In whole seconds. */
export function secondsNow(): number {
  const now = Math.floor(clock() / 1000);
  if (now < latest) setbacks++;
  latest = now;
  return now;
}

/** Another number each time that the clock was put back: moments that were kept before may then lie ahead. */
export function clockSetbacks(): number {
  secondsNow();
  return setbacks;
}

/**
 * The start of this day. It has begun for good: a clock that is put back by hours brings neither the day before it back, nor
 * the week, the month or a season, which all follow from it. One that stood far ahead holds nothing up.
 */
export function today(): number {
  const day = dayStart(clock());
  if (day > lastDay || lastDay - day > DAY) lastDay = day;
  return lastDay;
}

/** Whether something has happened later than now: the clock stood far ahead then, and nobody is to wait for that moment. */
export const isAhead = (happened: number): boolean => happened - secondsNow() > DAY;

/** Now, for a moment that is later compared with the start of a day. */
export const momentOfToday = (): number => Math.max(secondsNow(), today());

/** The first of January 1970 was a Thursday; weeks begin on Mondays. */
const DAYS_BEFORE = 3;
export function mondayOf(seconds: number): number {
  const day = dayStart(seconds * 1000);
  const days = (day + UTC_OFFSET) / DAY + DAYS_BEFORE;
  return day - (days % 7) * DAY;
}
export const thisWeek = (): number => mondayOf(today());

const WEEK = 7 * DAY;
/** When the present season of so many weeks has begun. */
export const seasonStart = (weeks: number): number =>
  thisWeek() - (Math.floor(thisWeek() / WEEK) % weeks) * WEEK;
/** Its day, from 1 on. */
export const seasonDay = (weeks: number): number => (today() - seasonStart(weeks)) / DAY + 1;

/** The start of the month and that of the next one. */
export function thisMonth(): [start: number, end: number] {
  const face = new Date((today() + UTC_OFFSET) * 1000);
  const startOf = (month: number): number => Date.UTC(face.getUTCFullYear(), month, 1) / 1000 - UTC_OFFSET;
  return [startOf(face.getUTCMonth()), startOf(face.getUTCMonth() + 1)];
}

/** In seconds, of a moment in milliseconds. */
export function dayStart(milliseconds: number): number {
  return Math.floor((milliseconds / 1000 + UTC_OFFSET) / DAY) * DAY - UTC_OFFSET;
}

/**
 * Whether what is kept of one period is over in another: a day, a week, a month or a season, each told by its start. Only a
 * later one begins anew, unless the clock stood far ahead when the last one did.
 */
export const isOver = (kept: number, period: number): boolean =>
  period > kept || (period < kept && kept - today() > DAY);

/** Gives what a player has of a day, afresh when it is another one. */
export function renew<T extends { day: number }>(part: T, fresh: NoInfer<Partial<T>>): T {
  if (isOver(part.day, today())) Object.assign(part, fresh, { day: today() });
  return part;
}
