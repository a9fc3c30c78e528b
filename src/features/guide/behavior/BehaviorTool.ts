import type { TreeNode } from '../../../framework/common/TreeNode';

/*
 * What a node leaves on the trees that hold it, so that a later node of the same tree finds it: lists of values by tag.
 */

const values = new WeakMap<TreeNode, Map<string, unknown[]>>();

/** The tree's own list, made at the first call. */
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

/** Takes the newest one out, where it stands twice. */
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
