import { PICTURE } from '../scene/changes';
import type { SceneNode } from '../scene/SceneNode';

/** Has all pictures from the node on drawn anew, after frames that they may show moved. */
export function redraw(node: SceneNode): void {
  if (node.picture !== null || node.mask !== null) node.mark(PICTURE);
  for (const child of node.children) redraw(child);
}
