import { beforeEach, expect, test } from 'vitest';
import type { Point } from '../math/Vec2';
import type { Scene } from '../scene/Scene';
import type { SceneNode } from '../scene/SceneNode';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { InputBlocker } from './InputBlocker';
import { touches } from './touches';

let scene: Scene;
let button: SceneNode;
beforeEach(async () => {
  scene = await freshScene();
  listening('ground', 700);
  button = listening('button');
});

function listening(name: string, size = 100, x = 0): SceneNode {
  const node = box(scene, name, x, 0, size, size);
  node.on('touch-start', () => {});
  return node;
}

/** A quick tap. Returns what it reached. */
function tap(x = 0, to = x): string[] {
  const at = (x: number): Point => ({ x: 360 + x, y: 640 });
  const reached = touches.start(1, at(x));
  touches.end(1, at(to));
  return reached.map(({ name }) => name);
}

/** Taps the button, lets `change` happen, and returns what the second tap reaches after `ms`. */
function secondTap(change: () => void, ms = 299, x = 39): string[] {
  expect(tap()).toEqual(['button']);
  change();
  clock.advance(ms);
  return tap(x);
}

test.each<[string, () => void, string[]]>([
  ['nothing when a window has opened', () => void listening('window', 400), []],
  ['nothing when the tapped node has gone', () => button.destroy(), []],
  ['nothing when another node has come to the front', () => (scene.find('ground')!.siblingIndex = 9), []],
  ['what lies below when the tapped node was moved away', () => button.setPosition(200, 0), ['ground']],
  ['the same button when nothing has changed', () => {}, ['button']],
  ['nothing when the first one has sent a request', () => touches.markSent(), []],
  [
    'what lies below when the first one has sent a request and the tapped node was moved away',
    () => (touches.markSent(), button.setPosition(200, 0)),
    ['ground'],
  ],
  ['nothing when the first one has led elsewhere', () => touches.markLeft(), []],
])('the second of two quick taps reaches %s', (_, change, reached) => {
  expect(secondTap(change)).toEqual(reached);
});

test('a later tap, and one at another place, reach a new window', () => {
  const open = (): void => void listening('window', 400);
  expect(secondTap(open, 300)).toEqual(['window']);
  clock.advance(1000);
  scene.find('window')!.destroy();
  expect(secondTap(open, 50, 40)).toEqual(['window']);
});

test('whoever taps on and on reaches a new window 300 ms after it has opened', () => {
  tap();
  listening('window');
  const reached = Array.from({ length: 8 }, () => {
    clock.advance(50);
    return tap()[0];
  });
  expect(reached).toEqual([...Array<undefined>(5).fill(undefined), 'window', 'window', 'window']);
});

test.each<[string, () => void, string[]]>([
  ['the button that the player has seen all the time', () => {}, ['button']],
  ['no new window', () => void listening('window', 400), []],
  ['nothing below a window that has gone', () => button.destroy(), []],
])('after a tap that a busy game kept off, the next quick one reaches %s', (_, change, reached) => {
  const shield = box(scene, 'shield', 0, 0, 700, 700);
  shield.addComponent(InputBlocker).sparesOthers = true;
  tap();
  shield.destroy();
  change();
  clock.advance(200);
  expect(tap()).toEqual(reached);
});

test('a tap during a request keeps the next quick one off the button that has sent it', () => {
  tap();
  touches.markSent();
  clock.advance(1000);
  const shield = box(scene, 'shield', 0, 0, 700, 700);
  shield.addComponent(InputBlocker).sparesOthers = true;
  tap();
  shield.destroy();
  clock.advance(200);
  expect(tap()).toEqual([]);
  clock.advance(200);
  expect(tap()).toEqual(['button']);
});

test('a swipe is no tap: the next one may begin on something new', () => {
  tap(0, -200);
  listening('row');
  expect(tap()).toEqual(['row']);
});

test('the time between two taps is that of the fingers, however late the game hears of them', () => {
  const at = { x: 360, y: 640 };
  touches.start(1, at, 1000);
  touches.end(1, at, 1050);
  listening('window');
  clock.advance(400);
  expect(touches.start(1, at, 1200)).toEqual([]);
});
