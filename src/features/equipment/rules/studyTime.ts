/*
 * How long a course is studied. The server ends a study by the same reckoning as the client counts down to.
 */

/** Seconds that are saved of so many minutes: by items, in minutes, and by a right, in percent. */
export const savedSeconds = (minutes: number, cut: number, percent: number): number =>
  Math.max(60 * cut + Math.floor(((minutes * percent) / 100) * 60), 0);

export const studySeconds = (minutes: number, cut: number, percent: number): number =>
  Math.max(60 * minutes - savedSeconds(minutes, cut, percent), 0);
