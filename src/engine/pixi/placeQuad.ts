import { place } from './place';
import { CORNER } from './writeCorner';

/** Letters that are stretched by more than this factor look blurred. */
const BLURRED = 1.2;

/** Writes the corners of a rectangle in the space of the node at `place`. True when letters on it look blurred. */
export function placeQuad(
  floats: Float32Array,
  at: number,
  left: number,
  top: number,
  right: number,
  bottom: number,
  sharpAt: number,
): boolean {
  const a = place[0];
  const b = place[1];
  const c = place[2];
  const d = place[3];
  const tx = place[4];
  const ty = place[5];
  let x = tx;
  let y = ty;
  let isBlurred = false;
  if (sharpAt > 0) {
    const width = a * (right - left);
    isBlurred = width > sharpAt * BLURRED;
    if (!isBlurred && b === 0 && c === 0 && Math.abs(width - sharpAt) < 0.1) {
      x = tx + Math.round(a * left + tx) - (a * left + tx);
      y = ty + Math.round(d * top + ty) - (d * top + ty);
    }
  }
  const leftX = a * left + x;
  const leftY = b * left + y;
  const rightX = a * right + x;
  const rightY = b * right + y;
  const topX = c * top;
  const topY = d * top;
  const bottomX = c * bottom;
  const bottomY = d * bottom;
  floats[at] = leftX + topX;
  floats[at + 1] = leftY + topY;
  floats[at + CORNER] = rightX + topX;
  floats[at + CORNER + 1] = rightY + topY;
  floats[at + 2 * CORNER] = rightX + bottomX;
  floats[at + 2 * CORNER + 1] = rightY + bottomY;
  floats[at + 3 * CORNER] = leftX + bottomX;
  floats[at + 3 * CORNER + 1] = leftY + bottomY;
  return isBlurred;
}
