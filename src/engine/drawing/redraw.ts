import { PICTURE } from '../scene/changes';
import type { SceneNode } from '../scene/SceneNode';

/** Draws all pictures from the node on again, after frames that they show may have moved to other textures. */
export function redraw(node: SceneNode): void {
  if (node.picture !== null || node.mask !== null) node.mark(PICTURE);
  for (const child of node.children) redraw(child);
}
