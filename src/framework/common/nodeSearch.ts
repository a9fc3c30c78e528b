import { isValid, type SceneNode, scenes } from '../../engine';
import { managers } from '../managers';

/**
 * Finds a node by a chain of names, from the scene's root. Each name is searched for anywhere below the node of
 * the previous name, level by level, topmost nodes first. Only the first node of each name is followed.
 */
export function getNodeFromTop(...names: string[]): SceneNode | null {
  const left = [...names];
  let open: SceneNode[] = left.length > 0 ? [...(scenes.running?.children ?? [])] : [];
  while (open.length > 0) {
    const node = open.pop()!;
    if (!node.valid) continue;
    if (node.name === left[0]) {
      left.shift();
      if (left.length === 0) return node;
      open = [];
    }
    open.unshift(...node.children);
  }
  return null;
}

/** The path of a node, such as "launch/Canvas/hero"; "" for a destroyed node. */
export function getNodePath(node: SceneNode | null | undefined): string {
  if (!isValid(node)) return '';
  const names: string[] = [];
  for (let above: SceneNode | null = node; above !== null; above = above.parent) names.unshift(above.name);
  return names.join('/');
}

/** The node at a path that `getNodePath` gave, if its scene runs. */
export function getNodeByPath(path: string): SceneNode | null {
  const [scene, ...names] = path.split('/');
  if (scene !== managers.SceneMgr.inst.activeSceneCtorName) return null;
  const root = scenes.running;
  return names.length === 0 ? root : (root?.find(names.join('/')) ?? null);
}

/** The sum of the sibling indexes of the node and all nodes above it. */
export function getNodeGlobelSiblingIndex(node: SceneNode): number {
  return node.siblingIndex + (node.parent === null ? 0 : getNodeGlobelSiblingIndex(node.parent));
}
