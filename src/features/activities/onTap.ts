import type { SceneNode } from '../../engine';

/** In place of what a tap did before: rows are drawn again and again. */
export function onTap(node: SceneNode, call: () => void): void {
  node.off('click');
  node.on('click', call);
}
