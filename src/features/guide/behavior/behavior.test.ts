/*
 * Checks the script nodes by the order of the texts they leave in one shared `log`. Most cases
 * build a script, hand it to `played`, which starts it and moves `clock` on by ten seconds, and
 * compare the joined texts; a closing "end" shows that `run` resolved. The last test needs no
 * clock and looks at the value lists that `BehaviorTool` keeps for each tree.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock } from '../../../engine';
import { TreeNode } from '../../../framework/common/TreeNode';
import type { IBAction } from './BAction';
import * as BehaviorTool from './BehaviorTool';
import { bTree, type Tree } from './BehaviorTree';

let log: string[];
beforeEach(() => (log = []));

/**
 * The callback reads `log` when it runs, so it writes to the array that `beforeEach` made for the
 * current test.
 */
const say = (text: string): Tree => bTree(text).call(() => log.push(text));
/** Logs its text after some seconds. */
const late = (text: string, seconds: number): Tree =>
  bTree(text)
    .waitSecond(seconds)
    .call(() => log.push(text));

/** Runs a script for ten seconds; returns the logged texts, with "end" if the script has ended. */
async function played(tree: IBAction, during?: () => void): Promise<string> {
  void tree.run().then(() => log.push('end'));
  expect(log, 'an end comes in a later turn').not.toContain('end');
  // The first second leaves waits of three seconds or more pending, so `during` can stop a script
  // in the middle of one.
  await clock.pass(1000);
  during?.();
  await clock.pass(9000);
  return log.join(' ');
}

/**
 * At the first pass `log` holds two texts, so the script jumps; at the second it holds four and
 * goes on to "c". The -5 is clamped to -1, and the loop's increment then makes it 0, the first
 * child.
 */
const twice = (): Tree => {
  const tree = bTree('again')
    .call(() => log.push('a'))
    .call(() => log.push('b'));
  return tree.call(() => void (log.length < 4 && tree.setStep(-5))).call(() => log.push('c'));
};

test.each<[string, () => IBAction, string]>([
  ['a tree one by one', () => bTree('').sequence(late('a', 1), null, say('b')).call(null), 'a b end'],
  ['all at once, to the last', () => bTree('').parallelAll(late('a', 2), say('b')), 'b a end'],
  ['all of nothing', () => bTree('').parallelAll(), 'end'],
  [
    'the first of several, and stops the others',
    () => bTree('').parallelAny(late('a', 2), say('b')),
    'b end',
  ],
  ['the first of nothing: never', () => bTree('').parallelAny(), ''],
  ['what waits for a yes', () => bTree('').waitUntil(() => log.push('no') > 2, 1000), 'no no no end'],
  ['the branch of a yes', () => bTree('').ifElse(() => true, say('a'), say('b')), 'a end'],
  ['the branch of a no', () => bTree('').ifElse(() => false, say('a'), say('b')), 'b end'],
  ['no branch for another answer', () => bTree('').ifElse(() => 1, say('a'), say('b')), 'end'],
  ['from the start again', twice, 'a b a b c end'],
  [
    'the last one next',
    () => {
      // With three children, 100 is clamped to 1; the increment makes it 2, so "b" runs and "a" is
      // skipped.
      const tree = bTree('');
      return tree
        .call(() => tree.setStep(100))
        .call(() => log.push('a'))
        .call(() => log.push('b'));
    },
    'b end',
  ],
  [
    'on after a step that breaks',
    () =>
      bTree('')
        .call(() => Promise.reject(new Error('broken')))
        .call(() => log.push('a')),
    'a end',
  ],
])('a script runs %s', async (_what, make, expected) => {
  expect(await played(make())).toBe(expected);
});

test.each<[string, (tree: Tree) => unknown]>([
  ['a tree', (tree) => tree.sequence(late('late', 5))],
  ['a parallel', (tree) => tree.parallelAll(late('late', 5), late('later', 6))],
  ['a branch', (tree) => tree.ifElse(() => true, late('late', 5))],
  ['a question', (tree) => tree.waitUntil(() => log.push('asked') > 2, 3000)],
])('a script that is stopped in %s ends, and nothing of it goes on', async (_what, fill) => {
  const tree = bTree('');
  fill(tree);
  tree.call(() => log.push('never'));
  expect(await played(tree, () => tree.stop())).toBe('end');
  expect(tree.getStep()).toBe(-1);
});

test('a TreeNode registers values on all trees that hold it', () => {
  const [tree, other, node] = [new TreeNode(), new TreeNode(), new TreeNode()];
  tree.addChild(node);
  other.addChild(node);
  // Removing 1 takes the newest entry, so [1, 2, 1] becomes [1, 2] on both trees, and the walk
  // sees it twice.
  for (const value of [1, 2, 1]) BehaviorTool.regParentValue(node, 'tag', value);
  BehaviorTool.unRegParentValue(node, 'tag', 1);
  expect(BehaviorTool.valuesOf(tree, 'tag')).toEqual([1, 2]);
  const seen: unknown[] = [];
  BehaviorTool.walkParentValue(node, 'tag', (value) => seen.push(value));
  expect(seen).toEqual([1, 2, 1, 2]);
  expect(BehaviorTool.hasParentValue(node, 'other')).toBe(false);
});
