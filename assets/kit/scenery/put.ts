import { group, type Stop } from '../../art';

/** Colours of one thing from its lit to its shaded part. */
export type Tones = readonly [string, string, string];
export type Fading = readonly Stop[];

/** Places a thing by its foot. */
export const put = (x: number, y: number, shapes: string, scale = 1) => group(x, y, shapes, { scale });

/** Numbers from 0 to 1 in an order that the seed decides: a picture comes out the same each time. */
export function chances(seed: number): () => number {
  let state = seed;
  return () => {
    state = Math.imul(state ^ (state >>> 15), state | 1);
    state ^= state + Math.imul(state ^ (state >>> 7), state | 61);
    return ((state ^ (state >>> 14)) >>> 0) / 2 ** 32;
  };
}
