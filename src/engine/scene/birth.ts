import type { Component } from './Component';
import type { ComponentClass } from './registry';
import type { SceneNode } from './SceneNode';

let parentOfNewborn: SceneNode | null = null;

/** Makes a component that knows its node from its first line on. */
export function giveBirth(node: SceneNode, type: ComponentClass): Component {
  const outer = parentOfNewborn;
  parentOfNewborn = node;
  try {
    return new type();
  } finally {
    parentOfNewborn = outer;
  }
}

export function nodeOfNewborn(): SceneNode {
  if (parentOfNewborn === null) throw new Error('components are made by node.addComponent, not by new');
  return parentOfNewborn;
}
