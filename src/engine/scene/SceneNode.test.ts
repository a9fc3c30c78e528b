/*
 * Tests of the scene tree against the real node, emitter and pool classes. Before each test
 * `scene` gets a fresh root, and `box` hangs named nodes below it, so tests share no nodes. They
 * cover the order of children, the conversion between local and world places, the list of changes,
 * sending events while listeners come and go, and pooling. Expected places are worked out by hand,
 * or compared with the matrix from before a move.
 */
import { beforeEach, expect, test } from 'vitest';
import { Vec2 } from '../math/Vec2';
import { box, freshScene } from '../testing';
import { changes, CHILDREN, forgetChanges, PLACE } from './changes';
import { Component } from './Component';
import { NodePool } from './NodePool';
import type { Scene } from './Scene';
import { SceneNode } from './SceneNode';

let scene: Scene;
beforeEach(async () => {
  scene = await freshScene();
});

const names = (node: SceneNode): string => node.children.map((child) => child.name).join('');
/**
 * Rounds to nine decimals, since the sine and cosine of a turn leave tiny errors that `toEqual`
 * would not forgive.
 */
const round = ({ x, y }: { x: number; y: number }): number[] => [x, y].map((n) => Math.round(n * 1e9) / 1e9);

test('children keep their order through insertions, moves and removals', () => {
  const parent = box(scene, 'parent');
  const [a, b, c] = [box(parent, 'a'), box(parent, 'b'), box(parent, 'c')];
  c.siblingIndex = 0;
  expect([names(parent), c.siblingIndex, a.siblingIndex]).toEqual(['cab', 0, 1]);
  // 99 is beyond the end, so `a` becomes the last child.
  a.siblingIndex = 99;
  expect(names(parent)).toBe('cba');
  const heard: string[] = [];
  parent.on('child-removed', (child) => heard.push(`-${child.name}`));
  parent.on('child-added', (child) => heard.push(`+${child.name}`));
  b.detach();
  parent.insertChild(b, 1);
  // `c` already belongs to `parent`: it only moves from first to last, which changes the order but
  // sends neither event.
  parent.addChild(c);
  expect([names(parent), heard]).toEqual(['bac', ['-b', '+b']]);
  expect(() => parent.setParent(c)).toThrow();
  box(a, 'Label');
  expect(parent.find('a/Label')?.parent).toBe(a);
  expect(parent.find('a/icon/Label')).toBeNull();
});

test('world and local places agree below turned, scaled and mirrored parents', () => {
  const outer = box(scene, 'outer', 100, 50);
  outer.angle = 90;
  outer.setScale(-2, 2);
  const inner = box(outer, 'inner', 10, 20, 40, 20);
  // (10, 20) mirrored and doubled is (-20, 40); a quarter turn makes it (-40, -20).
  expect(round(inner.worldPosition)).toEqual([60, 30]);
  expect(round(inner.toLocal(inner.toWorld(new Vec2(3, 4))))).toEqual([3, 4]);
  // 40 by 20 doubled is 80 by 40, and the quarter turn swaps the sides. Centred on (60, 30), that
  // spans 40 to 80 across and -10 to 70 up.
  const { x, y, width, height } = inner.worldBounds;
  expect([...round({ x, y }), ...round({ x: width, y: height })]).toEqual([40, -10, 40, 80]);

  inner.worldPosition = new Vec2(0, 0);
  expect(round(inner.worldPosition)).toEqual([0, 0]);
  // A zero scale cannot be undone; the inverse must then be all zeros, not Infinity or NaN.
  outer.setScale(0, 1);
  expect(inner.worldMatrix.inverse()).toMatchObject({ a: 0, b: 0, c: 0, d: 0, tx: 0, ty: 0 });
});

test('setParent can keep the world place of a node under turned, scaled and mirrored parents', () => {
  const from = box(scene, 'from', 30, -5);
  from.angle = 30;
  from.setScale(2);
  const to = box(scene, 'to', -70, 8);
  to.setScale(-0.5, 0.5);
  const hero = box(from, 'hero', 12, 9);
  hero.setScale(-1, 1);
  const before = hero.worldMatrix;
  hero.setParent(to, true);
  for (const key of ['a', 'b', 'c', 'd', 'tx', 'ty'] as const) {
    expect(hero.worldMatrix[key]).toBeCloseTo(before[key], 9);
  }
  hero.setParent(scene, true);
  // 2 times -1 is -2: the mirroring must end up in `scaleX`, not as a half turn in the angle.
  expect(hero.scaleX).toBeCloseTo(-2);
  expect(hero.angle).toBeCloseTo(30);
});

test('a node enters the list of changes once until it is drawn', () => {
  const node = box(scene, 'node');
  forgetChanges();
  node.x = 0;
  expect(changes.count).toBe(0);
  node.x = 5;
  node.angle = 5;
  box(node, 'child');
  // The child is in the list too, hence the filter. Only the entries below `count` are current.
  expect(changes.list.slice(0, changes.count).filter((changed) => changed === node)).toHaveLength(1);
  expect(node.changed).toBe(PLACE | CHILDREN);
  forgetChanges();
  expect([changes.count, node.changed]).toEqual([0, 0]);
});

test('listeners can be added, removed and destroyed while an event is being sent', () => {
  const node = box(scene, 'node');
  const owner = box(scene, 'owner').addComponent(Component);
  const heard: string[] = [];
  const removed = (): unknown => heard.push('removed');
  node.on('resize', () => {
    heard.push('first');
    node.off('resize', removed);
    node.on('resize', () => heard.push('new'));
    owner.node.destroy();
  });
  node.on('resize', removed);
  node.on('resize', () => heard.push('of the dead'), owner);
  node.once('resize', () => heard.push('once'));
  node.emit('resize');
  // `send` fixes its end before the loop, so "new" waits; the removed entry and the one with a
  // destroyed receiver are skipped.
  expect(heard).toEqual(['first', 'once']);
  node.emit('resize');
  expect(heard.slice(2)).toEqual(['first', 'new']);
  node.on('resize', () => node.destroy());
  node.on('resize', () => heard.push('after the end'));
  node.emit('resize');
  expect(heard).not.toContain('after the end');
});

test('NodePool keeps nodes with their children, and forgets destroyed ones', () => {
  const pool = new NodePool();
  const [a, b] = [box(scene, 'a'), box(scene, 'b')];
  box(a, 'child');
  pool.put(a);
  pool.put(a);
  pool.put(b);
  b.destroy();
  // The second `put(a)` is ignored, while the destroyed `b` still counts until `get` pops and
  // discards it.
  expect([pool.size, a.activeInHierarchy, scene.children.includes(a)]).toEqual([2, false, false]);
  expect([pool.get(), pool.get(), a.children.length]).toEqual([a, null, 1]);
  pool.put(a);
  pool.clear();
  expect(a.valid).toBe(false);
});
