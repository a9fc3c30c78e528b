import { expect, test, vi } from 'vitest';
import { LOG } from '../../base/LOG';
import { TreeNode } from './TreeNode';
import { TreeTool } from './TreeTool';

test('a parent and a child in a tree know each other once, until one is disposed', () => {
  const [a, b, twin] = [new TreeNode('a'), new TreeNode('b'), new TreeNode('b')];
  a.addChild(b);
  b.addParent(a);
  a.addChild(null);
  expect([a.children, b.parents]).toEqual([[b], [a]]);
  a.addUniqueChild(twin);
  expect([a.children, twin.parents]).toEqual([[b], [a]]);
  twin.addUnqueParent(new TreeNode('a'));
  expect(twin.parents).toEqual([a]);
  b.name = 'c';
  a.addUniqueChild(twin);
  a.addUniqueChild(new TreeNode('c'));
  expect(a.children).toEqual([b, twin]);
  b.dispose();
  expect([a.children, b.parents, b.name]).toEqual([[twin], [], '']);
});

test('TreeTool takes every way up and down a tree, and stops in a circle', () => {
  const [a, b, c, d] = ['A', 'B', 'C', 'D'].map((name) => new TreeNode(name)) as [
    TreeNode,
    TreeNode,
    TreeNode,
    TreeNode,
  ];
  a.addChild(b);
  a.addChild(c);
  b.addChild(d);
  c.addChild(d);
  const names: string[] = [];
  const note = (node: TreeNode) => void names.push(node.name);
  TreeTool.bubbleParent(d, note);
  TreeTool.walkChildren(a, note);
  TreeTool.walkChildren(null, note);
  expect(names.join('')).toBe('BCAABCDD');

  const log = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  const [x, y] = [new TreeNode('x'), new TreeNode('y')];
  x.addParent(y);
  y.addParent(x);
  let visits = 0;
  TreeTool.bubbleParent(x, () => void visits++);
  expect([visits, log.mock.calls]).toEqual([99, [['TreeNode', '冒泡死循环？？？']]]);
  log.mockRestore();
});
