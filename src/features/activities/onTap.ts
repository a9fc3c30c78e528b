import type { SceneNode } from '../../engine';

/** Replaces a node's tap handler, as rows are drawn repeatedly. */
export function onTap(node: SceneNode, call: () => void): void {
  node.off('click');
  node.on('click', call);
}
