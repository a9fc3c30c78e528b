import type { TreeNode } from '../../../framework/common/TreeNode';

/* Values that nodes store on their trees, in lists by tag, so that later nodes of the same tree find them. */

const values = new WeakMap<TreeNode, Map<string, unknown[]>>();

/** A tree's list of values for a tag, created at the first call. */
export function valuesOf(tree: TreeNode, tag: string): unknown[] {
  const tags = values.get(tree) ?? new Map<string, unknown[]>();
  values.set(tree, tags);
  const list = tags.get(tag) ?? [];
  tags.set(tag, list);
  return list;
}

export function regParentValue(node: TreeNode, tag: string, value: unknown): void {
  walkParents(node, (parent) => valuesOf(parent, tag).push(value));
}

export const hasParentValue = (node: TreeNode, tag: string): boolean =>
  node.parents.some((parent) => valuesOf(parent, tag).length > 0);

export function walkParentValue(node: TreeNode, tag: string, visit: (value: unknown) => void): void {
  walkParents(node, (parent) => [...valuesOf(parent, tag)].forEach(visit));
}

/** Removes a value; the newest one if it is stored twice. */
export function unRegParentValue(node: TreeNode, tag: string, value: unknown): void {
  walkParents(node, (parent) => {
    const list = valuesOf(parent, tag);
    const at = list.lastIndexOf(value);
    if (at >= 0) list.splice(at, 1);
  });
}

export function walkParents(node: TreeNode, visit: (parent: TreeNode) => void): void {
  for (const parent of [...node.parents]) visit(parent);
}

export * from './idLinks';
