const DAY = 86_400;

/** The days that have tasks. */
export const TASK_DAYS = 7;
/** In seconds: how long after their start the tasks end. */
export const SEVEN_DAYS_LAST = 10 * DAY;

/** Whether they run; they start with the day on which the player first meets them. */
export const isRunning = (openTsp: number, now: number): boolean =>
  openTsp > 0 && now >= openTsp && now < openTsp + SEVEN_DAYS_LAST;

/** From 1, also beyond the last day with tasks. */
export const daysSince = (openTsp: number, now: number): number => Math.floor((now - openTsp) / DAY) + 1;

/** The last day whose tasks are open. */
export const openDays = (openTsp: number, now: number): number =>
  Math.min(daysSince(openTsp, now), TASK_DAYS);

/** What each task counts for the boxes. */
export const POINTS = 10;
