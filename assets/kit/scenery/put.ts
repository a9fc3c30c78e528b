import { group, type Stop } from '../../art';

/** The colours of a thing, from its lit to its shaded part. */
export type Tones = readonly [string, string, string];
export type Fading = readonly Stop[];

/** Places a thing by its foot, which the drawing has at (0, 0). */
export const put = (x: number, y: number, shapes: string, scale = 1) => group(x, y, shapes, { scale });

/** Returns a generator of numbers from 0 to 1. The same seed gives the same numbers, so that pictures never change. */
export function chances(seed: number): () => number {
  let state = seed;
  return () => {
    state = Math.imul(state ^ (state >>> 15), state | 1);
    state ^= state + Math.imul(state ^ (state >>> 7), state | 61);
    return ((state ^ (state >>> 14)) >>> 0) / 2 ** 32;
  };
}
