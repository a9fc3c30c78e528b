/**
 * How many worn pieces may go into new ones, with those that are free: only as many as new ones come out, so that every
 * hero who gives his own away wears a better one.
 */
export function usableWorn(free: number, worn: number, needed: number): number {
  let used = 0;
  while (used < worn && Math.floor((free + used + 1) / needed) > used) used++;
  return used;
}
