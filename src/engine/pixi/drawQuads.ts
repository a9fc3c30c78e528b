import type { SpriteFrame } from '../assets/SpriteFrame';
import type { Quads } from '../skeleton';
import { cornersOf } from './spriteShapes';
import { textureOf } from './textures';
import type { Mesh, Piece } from './Piece';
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

/**
 * Many pictures in one node, such as the parts of a figure, which move all the time. Neighbours on one texture and in
 * one colour are one piece, and its rows are written again each time: nothing is made anew here.
 */
export function drawQuads({ count, frames, places, colors }: Quads, view: View): void {
  for (let start = 0, end = 0; start < count; start = end) {
    const { texture } = frames[start]!;
    const color = colors[start]!;
    while (end < count && frames[end]!.texture === texture && colors[end] === color) end++;
    const piece = view.nextPiece(textureOf(texture));
    piece.color = color & 0xffffff;
    piece.alpha = color >>> 24;
    const mesh = meshOf(piece, end - start);
    for (let i = start, at = 0; i < end; i++, at += 8)
      putCorners(mesh, at, places, 6 * i, wholeOf(frames[i]!));
    piece.setMesh(mesh);
  }
}

/** Written again each time: it belongs to its piece alone. */
interface OwnMesh extends Mesh {
  readonly positions: number[];
  readonly uvs: number[];
}

const meshes = new WeakMap<Piece, OwnMesh>();
/** By the number of quads. */
const triangles: number[][] = [];

function meshOf(piece: Piece, quads: number): OwnMesh {
  let mesh = meshes.get(piece);
  if (mesh?.positions.length === 8 * quads) return mesh;
  const zeros = (): number[] => Array.from({ length: 8 * quads }, () => 0);
  mesh = { positions: zeros(), uvs: zeros(), indices: trianglesOf(quads) };
  meshes.set(piece, mesh);
  return mesh;
}

function trianglesOf(quads: number): number[] {
  return (triangles[quads] ??= Array.from(
    { length: 6 * quads },
    (_, i) => 4 * Math.floor(i / 6) + TRIANGLES[i % 6]!,
  ));
}

function putCorners(mesh: OwnMesh, to: number, places: Float32Array, at: number, whole: Whole): void {
  const { positions, uvs } = mesh;
  const { corners, sides } = whole;
  for (let corner = 0; corner < 4; corner++) {
    const i = to + 2 * corner;
    const x = sides[corner & 1 ? 2 : 0]!;
    const y = sides[corner & 2 ? 3 : 1]!;
    positions[i] = places[at]! * x + places[at + 2]! * y + places[at + 4]!;
    positions[i + 1] = -(places[at + 1]! * x + places[at + 3]! * y + places[at + 5]!);
    uvs[i] = corners[2 * corner]!;
    uvs[i + 1] = corners[2 * corner + 1]!;
  }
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
