/** Numbers a corner in the buffer that the graphics card reads: place, place on the texture, colour, texture and ink. */
export const CORNER = 6;

/** `look` holds the texture and the ink. The views are of one buffer. */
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
