/** Limits a value to the range from 0 to 1; NaN, as from 0 / 0, becomes 0. */
export function toShare(value: number): number {
  return value > 0 ? Math.min(value, 1) : 0;
}
