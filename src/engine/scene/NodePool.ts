import { isValid } from './isValid';
import type { SceneNode } from './SceneNode';

/** Nodes that wait to be reused. They keep their children, pictures and listeners. */
export class NodePool {
  private nodes: SceneNode[] = [];

  get size(): number {
    return this.nodes.length;
  }

  /** Takes a node out of the tree and into the pool. */
  put(node: SceneNode): void {
    if (!isValid(node) || this.nodes.includes(node)) return;
    node.detach();
    this.nodes.push(node);
  }

  /** The node put in last, or null when the pool is empty. */
  get(): SceneNode | null {
    let node = this.nodes.pop();
    while (node !== undefined && !node.valid) node = this.nodes.pop();
    return node ?? null;
  }

  /** Destroys all waiting nodes. */
  clear(): void {
    for (const node of this.nodes.splice(0)) node.destroy();
  }
}
