import { isValid, type SceneNode, scenes } from '../../engine';
import { managers } from '../managers';

/**
 * Follows names from the root of the scene: each is looked for anywhere below the node of the name before, level by
 * level, what is drawn on top first. There is no way back from a node that leads nowhere.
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

/** "launch/Canvas/hero", or "" for a node that is gone. */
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

/** The places among the siblings, summed up to the root. */
export function getNodeGlobelSiblingIndex(node: SceneNode): number {
  return node.siblingIndex + (node.parent === null ? 0 : getNodeGlobelSiblingIndex(node.parent));
}
