/** The game day starts at midnight of the game's own time zone. */
export const UTC_OFFSET = 28800;
export const DAY = 86400;

let clock = Date.now;

/** For what happens without a request at hand. */
export function keepClock(now: () => number): void {
  clock = now;
}

let opening: () => number | undefined = () => undefined;

/** Tells when the first player came, in seconds. */
export function keepOpening(moment: typeof opening): void {
  opening = moment;
}
/** The day of the server, from 1 on: it opens with its first player. */
export const serverDay = (): number => (today() - dayStart((opening() ?? secondsNow()) * 1000)) / DAY + 1;

/** In whole seconds. */
export const secondsNow = (): number => Math.floor(clock() / 1000);
export const today = (): number => dayStart(clock());

/** The first of January 1970 was a Thursday; weeks begin on Mondays. */
const DAYS_BEFORE = 3;
export function mondayOf(seconds: number): number {
  const day = dayStart(seconds * 1000);
  const days = (day + UTC_OFFSET) / DAY + DAYS_BEFORE;
  return day - (days % 7) * DAY;
}
export const thisWeek = (): number => mondayOf(secondsNow());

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
 * Whether counts that began on one day end on another. A clock that is put back by hours keeps them: else each jump to and
 * fro would clear them.
 */
export function isOver(day: number, today: number): boolean {
  return today > day || day - today > DAY;
}

/** Gives what a player has of a day, afresh when it is another one. */
export function renew<T extends { day: number }>(part: T, fresh: NoInfer<Partial<T>>): T {
  if (isOver(part.day, today())) Object.assign(part, fresh, { day: today() });
  return part;
}
