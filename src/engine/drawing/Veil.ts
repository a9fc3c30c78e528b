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
 * Dims or hides everything drawn before its node. Endless animations there stop until the veil is gone, so that an
 * open dialog costs no drawing.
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

/** Whether the node is shown and no veil dims or hides it. */
export function isClear(node: SceneNode): boolean {
  if (!node.activeInHierarchy) return false;
  for (const veil of veils) if (isBefore(node, veil)) return false;
  return true;
}

/** Whether `node` is drawn before `other`; false when one lies inside the other. */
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
