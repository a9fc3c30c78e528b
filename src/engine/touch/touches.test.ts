import { beforeEach, expect, test } from 'vitest';
import { Camera } from '../drawing/Camera';
import { Mask } from '../drawing/Mask';
import { Layer } from '../scene/Layer';
import type { Scene } from '../scene/Scene';
import type { SceneNode } from '../scene/SceneNode';
import { box, freshScene } from '../testing';
import { hits } from './hitTest';
import { InputBlocker } from './InputBlocker';
import { touches } from './touches';

let scene: Scene;
const log: string[] = [];
beforeEach(async () => {
  scene = await freshScene();
  log.length = 0;
});

/** A screen point, given by its distance from the middle. */
const at = (x: number, y = 0): { x: number; y: number } => ({ x: 360 + x, y: 640 + y });

/** Logs every touch event; with `through` the nodes below get the touches, too. */
function listen(node: SceneNode, through = false): SceneNode {
  for (const type of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const) {
    node.on(type, (touch) => {
      log.push(`${node.name} ${type.slice(6)}`);
      touch.preventSwallow = through;
    });
  }
  return node;
}

test('the topmost node and its ancestors get a touch until its end, wherever the finger goes', () => {
  const screen = listen(box(scene, 'screen', 0, 0, 700, 700));
  listen(box(screen, 'below'));
  const button = listen(box(screen, 'button'));
  box(screen, 'deaf');
  touches.start(0, at(10));
  touches.move(0, at(300));
  button.setParent(scene, true);
  touches.end(0, at(300));
  touches.end(0, at(0));
  touches.start(0, at(50, -50));
  touches.end(0, at(0));
  expect(log).toEqual([
    'button start',
    'screen start',
    'button move',
    'screen move',
    'button cancel',
    'screen cancel',
    'button start',
    'button end',
  ]);
});

test('a touch passes through to the nodes below as long as each lets it, and never past a blocker', () => {
  listen(box(scene, 'ground'));
  const shield = box(scene, 'shield');
  const blocker = shield.addComponent(InputBlocker);
  const panel = listen(box(scene, 'panel'), true);
  listen(box(panel, 'item'), true);
  touches.start(0, at(0));
  expect(log).toEqual(['item start', 'panel start']);
  touches.cancel(0);

  log.length = 0;
  blocker.enabled = false;
  touches.start(0, at(0));
  touches.end(0, at(0));
  expect(log).toEqual(['item start', 'panel start', 'ground start', 'item end', 'panel end', 'ground end']);
});

test('a node that let a touch through to the node below can still keep its moves and its end', () => {
  listen(box(scene, 'ground'));
  const guide = box(scene, 'guide');
  const { x } = at(10);
  for (const type of ['touch-start', 'touch-move', 'touch-end'] as const) {
    guide.on(type, (touch) => (touch.preventSwallow = touch.position.x <= x));
  }
  const drag = (...way: number[]): void => {
    touches.start(0, at(0));
    for (const to of way) touches.move(0, at(to));
    touches.end(0, at(way.at(-1)!));
  };
  drag(20, 5);
  expect(log.splice(0)).toEqual(['ground start', 'ground move', 'ground end']);
  drag(20);
  expect(log.splice(0)).toEqual(['ground start', 'ground cancel']);
  touches.start(0, at(0));
  touches.move(0, at(20));
  guide.destroy();
  touches.end(0, at(20));
  expect(log).toEqual(['ground start', 'ground end']);
});

test('a capturing listener can keep a touch from all other nodes', () => {
  const row = listen(box(scene, 'row'));
  const button = listen(box(row, 'button'));
  row.on('touch-end', (touch) => touch.stopNow(), row, { capture: true, once: true });
  button.on('touch-start', (touch) => touch.stop());
  button.on('touch-start', () => log.push('same node'));
  touches.start(0, at(0));
  touches.end(0, at(0));
  expect(log).toEqual(['button start', 'same node']);
  touches.start(0, at(0));
  touches.end(0, at(0));
  expect(log.slice(2)).toEqual(['button start', 'same node', 'button end', 'row end']);
});

test('a scroll view cancels the touch of the button inside it once', () => {
  const view = listen(box(scene, 'view', 0, 0, 300, 300));
  const row = listen(box(view, 'row'));
  listen(box(row, 'button'));
  view.on('touch-move', (touch) => touch.cancelInside(view));
  touches.start(0, at(0));
  log.length = 0;
  touches.move(0, at(25));
  touches.move(0, at(26));
  touches.end(0, at(0));
  expect(log).toEqual([
    'button move',
    'row move',
    'view move',
    'button cancel',
    'row cancel',
    'view move',
    'view end',
  ]);
});

test('a node destroyed during its touch hears nothing more, and a hidden one gets a cancel', () => {
  const list = listen(box(scene, 'list', 0, 0, 300, 300));
  const row = listen(box(list, 'row'));
  const other = listen(box(scene, 'other', 200, 0));
  touches.start(0, at(0));
  touches.start(1, at(200));
  log.length = 0;
  row.on('touch-move', () => row.destroy());
  touches.move(0, at(1));
  touches.end(0, at(1));
  other.active = false;
  touches.move(1, at(200));
  touches.end(1, at(200));
  expect(log).toEqual(['row move', 'list move', 'list cancel', 'other cancel']);
});

test('a touch that ends on a node which was covered meanwhile is cancelled', () => {
  const screen = listen(box(scene, 'screen', 0, 0, 700, 700));
  const button = listen(box(screen, 'button'));
  const corner = box(scene, 'corner', 300, 0);
  const open = (parent: SceneNode): void =>
    void box(parent, 'window', 0, 0, 400, 400).addComponent(InputBlocker);
  corner.once('touch-end', () => open(scene));
  touches.start(0, at(0));
  touches.start(1, at(300));
  touches.end(1, at(300));
  log.length = 0;
  touches.end(0, at(0));
  expect(log.splice(0)).toEqual(['button cancel', 'screen cancel']);

  // What was there before the touch, and what the node itself contains, does not cover it.
  scene.find('window')!.setPosition(0, 400);
  touches.start(0, at(0));
  open(button);
  scene.find('window')!.setPosition(0, 0);
  log.length = 0;
  touches.end(0, at(0));
  expect(log).toEqual(['button end', 'screen end']);
});

test('hitTest needs a camera that sees the node, a size, a scale and no mask in the way', () => {
  const view = box(scene, 'view', 0, 0, 80, 80);
  const mask = view.addComponent(Mask);
  const node = box(view, 'node', 20, 0, 100, 50);
  const hit = (x: number, y = 0): boolean => node.hitTest(at(x, y));
  expect([hit(40), hit(41), hit(0, 25), hit(0, 26), hit(-30), hit(-31)]).toEqual([
    true,
    false,
    true,
    false,
    true,
    false,
  ]);
  mask.enabled = false;
  expect([hit(70), hits(node, at(85), 40, 0), hits(node, at(91), 40, 0)]).toEqual([true, true, false]);

  node.hitTest = (screen) => hits(node, screen, 40);
  expect(hit(85)).toBe(true);
  node.setScale(0, 1);
  expect(hit(20)).toBe(false);
  node.setScale(1);
  const camera = scene.find('Camera')!.getComponent(Camera)!;
  camera.visibility = Layer.UI_3D;
  expect(hit(20)).toBe(false);
  camera.visibility = Layer.UI_2D;
  camera.node.setPosition(500, 0);
  expect([hit(20), hit(-480)]).toEqual([false, true]);
});
