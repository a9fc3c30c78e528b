import { packing } from '../assets/packing';
import type { SpriteFrame } from '../assets/SpriteFrame';
import { type Sprite, SpriteType } from '../drawing/Sprite';
import type { Color } from '../math/Color';
import { Ink, type Piece } from './Piece';
import { type Box, boxOf, cornersOf, filledMesh, slicedMesh, tiledMesh } from './spriteShapes';
import { textureOf } from './textures';
import type { View } from './View';

export function drawSprite(sprite: Sprite, view: View): void {
  const { frame, node, type } = sprite;
  if (frame === null || node.width === 0 || node.height === 0) return;
  packing.pack(sprite, frame);
  const piece = view.nextPiece(textureOf(frame.texture));
  const box = boxOf(sprite, frame);
  setColor(piece, sprite.color);
  if (sprite.grey) piece.ink = Ink.GREY;
  if (type === SpriteType.SIMPLE) setSimple(piece, frame, box);
  else if (type === SpriteType.SLICED) piece.setMesh(slicedMesh(frame, box));
  else if (type === SpriteType.TILED) piece.setMesh(tiledMesh(frame, box));
  else piece.setMesh(filledMesh(sprite, frame, box));
}

export function setColor(piece: Piece, { r, g, b, a }: Color): void {
  piece.color = (b << 16) | (g << 8) | r;
  piece.alpha = a;
}

/** Draws an unchanged picture between the words of a text. */
export function drawImage(view: View, frame: SpriteFrame, box: Box): void {
  const piece = view.nextPiece(textureOf(frame.texture));
  setSimple(piece, frame, box);
}

/** Draws the whole frame in the box. The air around it lies outside of the box and stretches with the picture. */
export function setSimple(piece: Piece, frame: SpriteFrame, { left, top, width, height }: Box): void {
  const { air } = frame;
  if (air === null) {
    piece.setBox(left, top, left + width, top + height, frame.uv);
    return;
  }
  const west = -air.left / frame.width;
  const north = -air.top / frame.height;
  const east = 1 + air.right / frame.width;
  const south = 1 + air.bottom / frame.height;
  piece.setBox(
    left + west * width,
    top + north * height,
    left + east * width,
    top + south * height,
    cornersOf(frame, west, north, east, south),
  );
}
