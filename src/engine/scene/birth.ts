import type { Component } from './Component';
import type { ComponentClass } from './registry';
import type { SceneNode } from './SceneNode';

let parentOfNewborn: SceneNode | null = null;

/** Makes a component whose `node` is set before its constructor runs. */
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
