import { Matrix } from '../math/Matrix';
import { type Point, Vec2 } from '../math/Vec2';
import type { SceneNode } from './SceneNode';

const RADIANS = Math.PI / 180;

export function localMatrix(node: SceneNode): Matrix {
  const turn = node.angle * RADIANS;
  const cos = node.angle === 0 ? 1 : Math.cos(turn);
  const sin = node.angle === 0 ? 0 : Math.sin(turn);
  const { scaleX, scaleY } = node;
  return new Matrix(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, node.x, node.y);
}

/** Maps from the node's space to the world. Calculated each time, which is cheaper than keeping it up to date. */
export function worldMatrix(node: SceneNode): Matrix {
  let matrix = localMatrix(node);
  for (let n = node.parent; n !== null; n = n.parent) if (!isPlain(n)) matrix = localMatrix(n).times(matrix);
  return matrix;
}

/** True when the node has no position, scale or angle of its own, like most parents: it can be skipped. */
function isPlain(node: SceneNode): boolean {
  return node.x === 0 && node.y === 0 && node.scaleX === 1 && node.scaleY === 1 && node.angle === 0;
}

export function worldScale(node: SceneNode): Vec2 {
  let x = 1;
  let y = 1;
  for (let n: SceneNode | null = node; n !== null; n = n.parent) {
    x *= n.scaleX;
    y *= n.scaleY;
  }
  return new Vec2(x, y);
}

/** Gives the node this place in the world, whatever its parent. A mirrored node keeps its negative x scale. */
export function placeInWorld(node: SceneNode, world: Matrix, scale: Point): void {
  const parent = node.parent;
  const local = parent === null ? world : worldMatrix(parent).inverse().times(world);
  const above = parent === null ? Vec2.ONE : worldScale(parent);
  const side = scale.x * above.x < 0 ? -1 : 1;
  const scaleX = side * Math.hypot(local.a, local.b);
  node.setPosition(local.tx, local.ty);
  if (scaleX === 0) return;
  node.angle = Math.atan2(local.b * side, local.a * side) / RADIANS;
  node.setScale(scaleX, (local.a * local.d - local.b * local.c) / scaleX);
}
