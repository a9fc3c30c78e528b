import type { SpriteFrame } from '../assets/SpriteFrame';
import type { Quads } from '../skeleton';
import { cornersOf } from './spriteShapes';
import { textureOf } from './textures';
import type { Corners, Piece } from './Piece';
import type { View } from './View';

/** Many pictures in one node, such as the parts of a figure. Neighbours on one texture are one piece. */
export function drawQuads(quads: Quads, view: View): void {
  const { count, frames } = quads;
  for (let start = 0, end = 0; start < count; start = end) {
    const { texture } = frames[start]!;
    while (end < count && frames[end]!.texture === texture) end++;
    view.nextPiece(textureOf(texture)).setQuads(quads, start, end - start);
  }
}

/**
 * Writes the corners of such a piece, straight from the rows of the figure: it moves all the time, and this is most of
 * what it costs. `look` is the last number of each corner.
 */
export function packQuads(
  { view, quads, firstQuad, attributeSize }: Piece,
  opacity: number,
  look: number,
  floats: Float32Array,
  words: Uint32Array,
  at: number,
): void {
  const { a, b, c, d, tx, ty } = view.groupTransform;
  const { frames, places, colors } = quads!;
  const end = firstQuad + attributeSize / 4;
  for (let i = firstQuad, from = 6 * firstQuad; i < end; i++, from += 6, at += 24) {
    // The sides and the lower left corner of the picture, y down from here on.
    let rightX = a * places[from]! - c * places[from + 1]!;
    let rightY = b * places[from]! - d * places[from + 1]!;
    let upX = a * places[from + 2]! - c * places[from + 3]!;
    let upY = b * places[from + 2]! - d * places[from + 3]!;
    let x = a * places[from + 4]! - c * places[from + 5]! + tx;
    let y = b * places[from + 4]! - d * places[from + 5]! + ty;
    const frame = frames[i]!;
    let corners: Corners = frame.uv;
    if (frame.air !== null) {
      const { left, bottom, width, height, corners: wider } = wholeOf(frame);
      x += left * rightX + bottom * upX;
      y += left * rightY + bottom * upY;
      rightX *= width;
      rightY *= width;
      upX *= height;
      upY *= height;
      corners = wider;
    }
    const color = (colors[i]! & 0xffffff) | ((opacity * (colors[i]! >>> 24)) << 24);
    write(floats, words, at, x, y, corners, 0, color, look);
    write(floats, words, at + 6, x + rightX, y + rightY, corners, 2, color, look);
    write(floats, words, at + 12, x + upX, y + upY, corners, 4, color, look);
    write(floats, words, at + 18, x + rightX + upX, y + rightY + upY, corners, 6, color, look);
  }
}

function write(
  floats: Float32Array,
  words: Uint32Array,
  at: number,
  x: number,
  y: number,
  corners: Corners,
  corner: number,
  color: number,
  look: number,
): void {
  floats[at] = x;
  floats[at + 1] = y;
  floats[at + 2] = corners[corner]!;
  floats[at + 3] = corners[corner + 1]!;
  words[at + 4] = color;
  words[at + 5] = look;
}

/** A frame with its air: place and size as shares of the frame's, from below left, and the corners on the texture. */
interface Whole {
  /** The corners that it was made for: code may put a frame elsewhere. */
  readonly uv: Corners;
  readonly left: number;
  readonly bottom: number;
  readonly width: number;
  readonly height: number;
  readonly corners: Corners;
}

const wholes = new WeakMap<SpriteFrame, Whole>();

function wholeOf(frame: SpriteFrame): Whole {
  let whole = wholes.get(frame);
  if (whole?.uv !== frame.uv) wholes.set(frame, (whole = findWhole(frame)));
  return whole;
}

function findWhole(frame: SpriteFrame): Whole {
  const air = frame.air!;
  const left = -air.left / frame.width;
  const bottom = -air.bottom / frame.height;
  const right = 1 + air.right / frame.width;
  const top = 1 + air.top / frame.height;
  const corners = cornersOf(frame, left, 1 - top, right, 1 - bottom);
  return { uv: frame.uv, left, bottom, width: right - left, height: top - bottom, corners };
}
