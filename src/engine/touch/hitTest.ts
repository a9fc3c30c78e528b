import { cameras } from '../drawing/cameras';
import type { Point, Vec2 } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import { worldMatrix } from '../scene/transform';

/**
 * Whether a screen point lies on the node, borders included, through one of the cameras that see it. The tested area
 * can be wider and higher than the node; it keeps the node's anchor.
 */
export function hits(node: SceneNode, screen: Point, wider = 0, higher = 0): boolean {
  if (!node.hasSize) return false;
  const inverse = worldMatrix(node).inverse();
  if (inverse.isZero) return false;
  const width = node.width + wider;
  const height = node.height + higher;
  return cameras.some((camera) => {
    if (!camera.sees(node.layer)) return false;
    const world = camera.screenToWorld(screen);
    const local = inverse.apply(world);
    const x = local.x + node.anchorX * width;
    const y = local.y + node.anchorY * height;
    return x >= 0 && x <= width && y >= 0 && y <= height && isUnmasked(node, world);
  });
}

/** Converts a screen point to the node's space, through the first camera that sees the node; null without one. */
export function placeOn(node: SceneNode, screen: Point): Vec2 | null {
  const camera = cameras.find((one) => one.sees(node.layer));
  return camera === undefined ? null : node.toLocal(camera.screenToWorld(screen));
}

/** False when a mask above the node hides the point. */
function isUnmasked(node: SceneNode, world: Point): boolean {
  for (let n = node.parent; n !== null; n = n.parent) {
    if (n.mask?.enabledInHierarchy && !isInside(n, world)) return false;
  }
  return true;
}

function isInside(node: SceneNode, world: Point): boolean {
  const { x, y } = node.toLocal(world);
  const left = -node.anchorX * node.width;
  const bottom = -node.anchorY * node.height;
  return x >= left && x <= left + node.width && y >= bottom && y <= bottom + node.height;
}
