/** Numbers per corner in the buffer that the graphics card reads: x, y, u, v, colour, and texture with ink. */
export const CORNER = 6;

/** Writes one corner. `look` holds the texture and the ink. `floats` and `words` are views of the same buffer. */
export function writeCorner(
  floats: Float32Array,
  words: Uint32Array,
  at: number,
  x: number,
  y: number,
  u: number,
  v: number,
  color: number,
  look: number,
): void {
  floats[at] = x;
  floats[at + 1] = y;
  floats[at + 2] = u;
  floats[at + 3] = v;
  words[at + 4] = color;
  words[at + 5] = look;
}
