/*
 * How long a study takes. Client and server use the same calculation, so that both end a study at the same
 * time.
 */

/** Seconds taken off a study of `minutes`: `cut` minutes by items, and `percent` by the VIP level. */
export const savedSeconds = (minutes: number, cut: number, percent: number): number =>
  Math.max(60 * cut + Math.floor(((minutes * percent) / 100) * 60), 0);

export const studySeconds = (minutes: number, cut: number, percent: number): number =>
  Math.max(60 * minutes - savedSeconds(minutes, cut, percent), 0);
