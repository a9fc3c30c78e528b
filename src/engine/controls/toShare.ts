/** Into 0 to 1; 0 divided by 0 counts as 0. */
export function toShare(value: number): number {
  return value > 0 ? Math.min(value, 1) : 0;
}
