const STREAMS = 5;
const LEAST = 1000;

/** Boards of an activity look the same to everybody. */
export function eventSeeds(aid: number): number[] {
  const rest = aid % 10_000;
  return Array<number>(STREAMS).fill(rest >= LEAST ? aid : rest + LEAST);
}
