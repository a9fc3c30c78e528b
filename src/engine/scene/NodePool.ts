import { isValid } from './isValid';
import type { SceneNode } from './SceneNode';

/** Nodes that wait to be used again. They keep their children, pictures and listeners. */
export class NodePool {
  private nodes: SceneNode[] = [];

  get size(): number {
    return this.nodes.length;
  }

  /** Takes the node out of the tree. */
  put(node: SceneNode): void {
    if (!isValid(node) || this.nodes.includes(node)) return;
    node.detach();
    this.nodes.push(node);
  }

  /** The one put last, or null. */
  get(): SceneNode | null {
    let node = this.nodes.pop();
    while (node !== undefined && !node.valid) node = this.nodes.pop();
    return node ?? null;
  }

  /** Destroys all that wait. */
  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }
}
