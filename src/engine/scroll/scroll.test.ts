import { afterEach, beforeEach, expect, test } from 'vitest';
import { Button } from '../controls/Button';
import { Slider } from '../controls/Slider';
import type { Scene } from '../scene/Scene';
import type { SceneNode } from '../scene/SceneNode';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { InputBlocker } from '../touch/InputBlocker';
import { touches } from '../touch/touches';
import { ScrollView } from './ScrollView';

const FRAME = 1000 / 60;
const touchMoved = ScrollView.prototype.touchMoved;
let scene: Scene;
const log: string[] = [];
beforeEach(async () => {
  scene = await freshScene();
  log.length = 0;
});
afterEach(() => {
  ScrollView.prototype.touchMoved = touchMoved;
});

interface Options extends Partial<Pick<ScrollView, 'horizontal' | 'vertical' | 'cancelInnerEvents'>> {
  name?: string;
  width?: number;
  height?: number;
}

/** A view of 200 x 300 units with a content of the given size. */
function scroll(parent: SceneNode, { name = 'view', width = 200, height = 1000, ...rest }: Options = {}) {
  const node = box(parent, name, 0, 0, 200, 300);
  const content = box(node, 'content', 0, 0, width, height);
  node.on('scroll-ended', () => log.push(`${name} ended`));
  return Object.assign(node.addComponent(ScrollView), rest, { content });
}

/** A screen point, given by its distance from the middle. */
const at = (x: number, y: number) => ({ x: 360 + x, y: 640 + y });

/** Moves a finger in equal steps, one per frame, and leaves it on the screen. */
function drag(x: number, y: number, frames = 5): void {
  touches.start(0, at(0, 0));
  for (let i = 1; i <= frames; i++) {
    touches.move(0, at((x * i) / frames, (y * i) / frames));
    clock.advance(FRAME);
  }
}

function release(x: number, y: number): void {
  touches.end(0, at(x, y));
}

test('scrolled content follows the finger, rolls on, returns from beyond its edge and ends once', () => {
  const view = scroll(scene);
  drag(0, 100);
  expect([view.offset.y, view.scrolling]).toEqual([100, true]);
  release(0, 100);
  clock.advance(2000);
  expect(view.offset.y).toBeGreaterThan(250);
  expect([view.scrolling, log]).toEqual([false, ['view ended']]);

  drag(0, -600, 3);
  expect(view.offset.y).toBeLessThan(0);
  expect(view.offset.y).toBeGreaterThan(-150);
  clock.advance(500); // a finger that rests before it lifts gives no speed
  release(0, -600);
  clock.advance(1000);
  expect([view.offset.y, log.length]).toEqual([0, 2]);

  for (let i = 0; i < 3; i++) {
    drag(0, 600);
    release(0, 600);
  }
  clock.advance(3000);
  expect(view.offset.y).toBe(700);
});

test('a finger that stops rolling content does not tap, and one on resting content does', () => {
  const view = scroll(scene);
  const button = box(view.content, 'button', 0, 0, 200, 1000);
  button.addComponent(Button);
  button.on('click', () => log.push('click'));
  drag(0, 100);
  release(0, 100);
  clock.advance(50);
  touches.start(0, at(0, 0));
  const { y } = view.offset;
  clock.advance(200);
  release(0, 0);
  clock.advance(200);
  expect([view.offset.y, log]).toEqual([y, ['view ended']]);
  touches.start(0, at(0, 0));
  release(0, 0);
  clock.advance(200);
  expect(log).toEqual(['view ended', 'click']);
});

test('further fingers on dragged content go on with the drag and tap nothing', () => {
  const view = scroll(scene);
  const button = box(view.content, 'button', 0, 0, 200, 1000);
  button.addComponent(Button);
  button.on('click', () => log.push('click'));
  button.on('touch-end', () => log.push('end'));
  touches.start(2, at(50, 0)); // has been resting on the button
  drag(0, 100);
  touches.start(1, at(0, -50));
  touches.move(1, at(0, -40));
  touches.move(0, at(0, 110));
  expect(view.offset.y).toBe(110); // both fingers move, but the content does not go twice as far
  release(0, 110);
  touches.move(1, at(0, 10));
  expect(view.offset.y).toBe(160);
  touches.start(0, at(0, 0));
  clock.advance(200);
  touches.move(0, at(0, 5));
  expect(view.offset.y).toBe(165);
  clock.advance(500);
  release(0, 5);
  touches.end(1, at(0, 10));
  touches.end(2, at(50, 0));
  clock.advance(200);
  expect([view.offset.y, log]).toEqual([expect.closeTo(165), ['view ended']]);
});

test('scrolled content follows the finger also in a scaled screen', () => {
  const screen = box(scene, 'screen');
  screen.setScale(0.5);
  const view = scroll(screen);
  drag(0, 100);
  expect(view.offset.y).toBe(200);
});

test.each([
  [15, true, ['click']],
  [25, true, ['cancel']],
  [25, false, ['click']],
])(
  'a drag of %i units on a button, with cancelInnerEvents %s, ends in %j',
  (way, cancelInnerEvents, expected) => {
    const { content } = scroll(scene, { cancelInnerEvents });
    const button = box(content, 'button', 0, 350);
    button.addComponent(Button);
    button.on('click', () => log.push('click'));
    button.on('touch-cancel', () => log.push('cancel'));
    touches.start(0, at(0, 0));
    touches.move(0, at(0, way));
    touches.move(0, at(0, way + 1));
    release(0, way + 1);
    expect(log).toEqual(expected);
  },
);

test('of nested scroll views a finger moves the one that can go its way', () => {
  const outer = scroll(scene, { name: 'outer' });
  const row = (width: number) =>
    scroll(outer.content, { name: 'row', width, horizontal: true, vertical: false });
  const inner = row(600);
  inner.node.y = 350;
  const offsets = () => [outer.offset.y, inner.offset.x];
  drag(3, 60);
  clock.advance(500);
  release(3, 60);
  expect(offsets()).toEqual([60, 0]);
  drag(-60, 20);
  clock.advance(500);
  release(-60, 20);
  expect(offsets()).toEqual([60, 60]);
  clock.advance(100);
  expect(log).toEqual(['outer ended', 'row ended']);

  inner.enabled = false;
  drag(0, 30);
  release(0, 30);
  expect(outer.offset.y).toBe(90);
});

test('the mouse wheel moves the innermost scroll view that can go its way, up to its edge', () => {
  const outer = scroll(scene, { name: 'outer' });
  const row = scroll(outer.content, { name: 'row', width: 500, horizontal: true, vertical: false });
  const inner = scroll(row.content, { name: 'inner', height: 400 });
  row.node.y = 350;
  inner.node.x = -150;
  const turn = (x: number, y: number): number[] => {
    touches.wheel(at(0, 0), { x, y });
    clock.advance(500);
    return [outer.offset.y, row.offset.x, inner.offset.y].map(Math.round);
  };
  const seen: number[] = [];
  inner.node.on('scrolling', () => seen.push(inner.offset.y));
  expect(turn(0, 60)).toEqual([0, 0, 60]);
  expect(seen.length).toBeGreaterThan(3);
  touches.wheel(at(0, 0), { x: 0, y: 30 });
  touches.wheel(at(0, 0), { x: 0, y: 30 }); // continues from the goal of the first one
  expect(turn(2, 30)).toEqual([0, 0, 100]);
  expect(turn(2, 30)).toEqual([30, 0, 100]);
  expect(turn(-80, 5)).toEqual([30, 80, 100]);
  expect(turn(0, -500)).toEqual([30, 80, 0]);
  expect(turn(0, -500)).toEqual([0, 80, 0]);
  expect(turn(0, -500)).toEqual([0, 80, 0]);
  expect(log.map((line) => line.split(' ')[0])).toEqual(['inner', 'inner', 'outer', 'row', 'inner', 'outer']);

  box(scene, 'window', 0, 0, 500, 500).addComponent(InputBlocker);
  expect(turn(0, 50)).toEqual([0, 80, 0]);
});

test('a scroll view disabled under the finger stops, and one made horizontal starts at the left', () => {
  const view = scroll(scene, { width: 500 });
  drag(0, 100);
  view.enabled = false;
  touches.move(0, at(0, 200));
  release(0, 200);
  clock.advance(200);
  expect([view.offset.y, log]).toEqual([100, ['view ended']]);
  expect(view.offset.x).toBe(150);
  view.horizontal = true;
  expect(view.offset.x).toBe(0);
});

test('a slider inside a scroll view keeps its finger', () => {
  const view = scroll(scene);
  const slider = box(view.content, 'slider', 0, 350, 200, 40).addComponent(Slider);
  drag(50, 40);
  expect([slider.progress, view.offset.y]).toEqual([0.75, 0]);
});

test('ScrollView.prototype.touchMoved can be replaced for all scroll views', () => {
  const view = scroll(scene);
  ScrollView.prototype.touchMoved = function (touch) {
    if (!this.isTakenElsewhere(touch)) log.push(`moved ${touch.delta.y}`);
  };
  drag(0, 10, 2);
  expect([log, view.offset.y]).toEqual([['moved 5', 'moved 5'], 0]);
});

const both = { horizontal: true, width: 500 };
test.each<[string, Options, (view: ScrollView, seconds: number) => void, number[]]>([
  ['an offset', both, (view, s) => view.scrollToOffset({ x: 100, y: 200 }, s), [100, 200]],
  ['an offset beyond the ends', both, (view, s) => view.scrollToOffset({ x: -5, y: 2000 }, s), [0, 700]],
  ['an offset where only one way is open', {}, (view, s) => view.scrollToOffset({ x: 9, y: 9 }, s), [0, 9]],
  [
    'a share, counted from the bottom',
    both,
    (view, s) => view.scrollToShare({ x: 0.5, y: 0.9 }, s),
    [150, 70],
  ],
  ['the bottom', both, (view, s) => view.scrollToBottom(s), [0, 700]],
  ['the top', both, (view, s) => view.scrollToTop(s), [0, 0]],
  ['where it is already', { height: 100 }, (view, s) => view.scrollToBottom(s), [0, 0]],
])('code scrolls to %s', (_, options, move, [x, y]) => {
  const view = scroll(scene, options);
  const offset = () => [view.offset.x, view.offset.y].map((value) => expect.closeTo(value) as number);
  move(view, 0);
  expect([x, y]).toEqual(offset());
  clock.advance(100);
  expect(log).toEqual(['view ended']);

  view.scrollToStart();
  clock.advance(100);
  log.length = 0;
  move(view, 0.5);
  view.node.active = false; // the movement ends even then
  clock.advance(480);
  expect([view.scrolling, log]).toEqual([true, []]);
  clock.advance(100);
  expect([x, y]).toEqual(offset());
  expect([view.scrolling, log]).toEqual([false, ['view ended']]);
});

test('a scroll that is stopped reports its end, too', () => {
  const view = scroll(scene);
  view.scrollToBottom(1);
  clock.advance(500);
  view.stop();
  const { y } = view.offset;
  clock.advance(1000);
  expect([view.offset.y, log]).toEqual([y, ['view ended']]);
});

test('a scroll view keeps showing the same place when sizes change, as long as there is content', () => {
  const view = scroll(scene);
  view.scrollToOffset({ x: 0, y: 400 });
  clock.advance(100);
  view.content.height = 2000;
  expect(view.offset.y).toBe(400);
  view.view.height = 500;
  expect([view.offset.y, view.largestOffset.y]).toEqual([400, 1500]);
  view.content.height = 600;
  expect(view.offset.y).toBe(100);
  view.content.height = 300;
  expect([view.offset.y, view.largestOffset.y]).toEqual([0, 0]);

  // Code may put the content outside of the view, to slide it in.
  view.content.y = -800;
  view.content.height = 1000;
  clock.advance(500);
  expect(view.offset.y).toBeLessThan(-500);
});
