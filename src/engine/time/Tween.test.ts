import { beforeEach, expect, test } from 'vitest';
import { Vec2 } from '../math/Vec2';
import type { Scene } from '../scene/Scene';
import { box, freshScene } from '../testing';
import { clock } from './Clock';
import { easingNamed, easings } from './easings';
import { tween } from './Tween';
import { tweens } from './tweens';

let scene: Scene;
const log: string[] = [];
const write = (text: string) => (): unknown => log.push(`${text} ${Math.round(clock.now - start)}`);
let start = 0;
beforeEach(async () => {
  scene = await freshScene();
  log.length = 0;
  start = clock.now;
});

test('the steps of a tween follow each other in time, each from the values at its start', async () => {
  const node = box(scene, 'node', 10, 0);
  const run = tween(node)
    .to(0.2, { scale: 1.2, position: new Vec2(30, 40) })
    .by(0.1, { scale: -0.2, x: 5 })
    .call(write('end'))
    .start();
  node.x = 20;
  clock.advance(100);
  expect([node.x, node.y]).toEqual([expect.closeTo(25), expect.closeTo(20)]);
  clock.advance(200);
  expect([node.scaleX, node.x, node.y]).toEqual([expect.closeTo(1), 35, 40]);
  expect(log).toEqual(['end 300']);
  await run.done;
});

test('tweens can run together and repeat', () => {
  const [a, b] = [box(scene, 'a'), box(scene, 'b')];
  const blink = tween(a).to(0.25, { opacity: 0 }).to(0.13, { opacity: 255 }).call(write('blink')).repeat(2);
  tween(b)
    .wait(0.1)
    .together(blink, tween(b).to(0.3, { angle: 90 }))
    .call(write('all'))
    .start();
  clock.advance(420);
  expect(b.angle).toBe(90);
  clock.advance(1000);
  expect(log).toEqual(['blink 483', 'blink 867', 'all 867']);

  log.length = 0;
  const endless = tween(a).call(write('tick')).repeat().start();
  clock.advance(50);
  endless.stop();
  clock.advance(50);
  expect(log).toHaveLength(3);
});

test('the promise of a tween resolves at a stop, a restart or the destruction of its target', async () => {
  const [a, b, c] = [box(scene, 'a'), box(scene, 'b'), box(scene, 'c')];
  const make = (node: typeof a): Promise<void> =>
    tween(node).to(1, { x: 9 }).call(write('never')).start().done;
  const all = [make(a), make(a), make(b), make(c)];
  clock.advance(100);
  tweens.stopAll(a);
  b.destroy();
  clock.advance(20);
  await Promise.all(all.slice(0, 3));
  expect(a.x).toBeLessThan(2);
  await freshScene();
  await all[3];
  expect(log).toEqual([]);
  const ofTheDead = make(a);
  clock.advance(20);
  await ofTheDead;
});

test('a tween may start itself again when it ends', () => {
  const node = box(scene, 'node');
  const run = tween(node)
    .to(0.1, { x: 1 })
    .call(() => {
      write('end')();
      if (log.length < 3) run.start();
    });
  run.start();
  clock.advance(1000);
  expect(log).toHaveLength(3);
  expect(run.running).toBe(false);
});

test('easings begin at 0 and end at 1, and an unknown name counts as linear', () => {
  for (const ease of Object.values(easings)) {
    expect(ease(0)).toBeCloseTo(0);
    expect(ease(1)).toBeCloseTo(1);
  }
  expect(easingNamed('quadOut')(0.5)).toBe(0.75);
  expect(easingNamed('backOut')(0.5)).toBeGreaterThan(1);
  expect([easingNamed('toString')(0.3), easingNamed('')(0.3)]).toEqual([0.3, 0.3]);
});
