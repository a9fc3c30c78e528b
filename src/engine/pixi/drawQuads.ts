import type { SpriteFrame } from '../assets/SpriteFrame';
import type { Quads } from '../skeleton';
import { cornersOf } from './spriteShapes';
import { textureOf } from './textures';
import type { View } from './View';

const TRIANGLES = [0, 1, 2, 1, 2, 3];

/** A frame with its air: its sides as shares of its size, from below left, and the corners on the texture. */
interface Whole {
  /** The corners that it was made for: code may put a frame elsewhere. */
  readonly uv: readonly number[];
  readonly sides: readonly [left: number, bottom: number, right: number, top: number];
  readonly corners: readonly number[];
}

const wholes = new WeakMap<SpriteFrame, Whole>();

/** Many pictures in one node, such as the parts of a figure. They move all the time: nothing is made anew here. */
export function drawQuads({ count, frames, places, colors }: Quads, view: View): void {
  for (let i = 0; i < count; i++) {
    const frame = frames[i]!;
    const { sides, corners } = wholeOf(frame);
    const piece = view.nextPiece(textureOf(frame.texture));
    piece.color = colors[i]! & 0xffffff;
    piece.alpha = colors[i]! >>> 24;
    putCorners(piece.positions, places, 6 * i, sides);
    piece.setMesh({ positions: piece.positions, uvs: corners, indices: TRIANGLES });
  }
}

function putCorners(
  to: number[],
  places: Float32Array,
  at: number,
  [left, bottom, right, top]: Whole['sides'],
): void {
  const a = places[at]!;
  const b = places[at + 1]!;
  const c = places[at + 2]!;
  const d = places[at + 3]!;
  const x = places[at + 4]!;
  const y = places[at + 5]!;
  to.length = 8;
  to[0] = a * left + c * bottom + x;
  to[1] = -(b * left + d * bottom + y);
  to[2] = a * right + c * bottom + x;
  to[3] = -(b * right + d * bottom + y);
  to[4] = a * left + c * top + x;
  to[5] = -(b * left + d * top + y);
  to[6] = a * right + c * top + x;
  to[7] = -(b * right + d * top + y);
}

function wholeOf(frame: SpriteFrame): Whole {
  let whole = wholes.get(frame);
  if (whole === undefined || whole.uv !== frame.uv) wholes.set(frame, (whole = findWhole(frame)));
  return whole;
}

function findWhole(frame: SpriteFrame): Whole {
  const { uv, air, width, height } = frame;
  if (air === null) return { uv, sides: [0, 0, 1, 1], corners: uv };
  const left = -air.left / width;
  const bottom = -air.bottom / height;
  const right = 1 + air.right / width;
  const top = 1 + air.top / height;
  return {
    uv,
    sides: [left, bottom, right, top],
    corners: cornersOf(frame, left, 1 - top, right, 1 - bottom),
  };
}
