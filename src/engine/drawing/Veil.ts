import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';

declare global {
  interface Components {
    Veil: Veil;
  }
}

const veils = new Set<SceneNode>();

/**
 * Dims or hides all that is drawn before its node: what goes round there without end stands still until it is gone, so that
 * a still dialog costs nothing.
 */
@component('Veil')
export class Veil extends Component {
  override onEnable(): void {
    veils.add(this.node);
  }

  override onDisable(): void {
    veils.delete(this.node);
  }
}

/** Whether the node is shown, and nothing dims or hides it. */
export function isClear(node: SceneNode): boolean {
  if (!node.activeInHierarchy) return false;
  for (const veil of veils) if (isBefore(node, veil)) return false;
  return true;
}

/** Whether it is drawn before the other; not when one hangs in the other. */
function isBefore(node: SceneNode, other: SceneNode): boolean {
  const deeper = node.depth - other.depth;
  let a = climb(node, deeper);
  let b = climb(other, -deeper);
  if (a === b) return false;
  while (a.parent !== b.parent) {
    a = a.parent!;
    b = b.parent!;
  }
  return a.siblingIndex < b.siblingIndex;
}

function climb(node: SceneNode, steps: number): SceneNode {
  for (let i = 0; i < steps; i++) node = node.parent!;
  return node;
}
