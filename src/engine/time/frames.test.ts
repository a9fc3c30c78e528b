import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AnimationClip } from '../clips/AnimationClip';
import { ClipPlayer } from '../clips/ClipPlayer';
import { carriers } from '../net/carriers';
import { HttpCall } from '../net/HttpCall';
import { NodePool } from '../scene/NodePool';
import { scenes } from '../scene/scenes';
import { changes, forgetChanges } from '../scene/changes';
import { Component } from '../scene/Component';
import { setErrorReport } from '../scene/errors';
import { component } from '../scene/registry';
import { box, freshScene } from '../testing';
import { Clock, clock } from './Clock';
import { frames } from './FrameLoop';
import { tween } from './Tween';

declare global {
  interface Components {
    'test/Recorder': Recorder;
    'test/EarlyRecorder': EarlyRecorder;
  }
}

const log: string[] = [];

@component('test/Recorder')
class Recorder extends Component {
  override start(): void {
    log.push(`start ${this.node.name}`);
  }
  override update(dt: number): void {
    log.push(`update ${this.node.name} ${dt.toFixed(3)}`);
  }
  override lateUpdate(): void {
    log.push(`late ${this.node.name}`);
  }
}

@component('test/EarlyRecorder', { order: -5001 })
class EarlyRecorder extends Recorder {}

const FRAME = 1000 / 60;

beforeEach(async () => {
  log.length = 0;
  await freshScene();
});
afterEach(() => {
  frames.draw = forgetChanges;
  setErrorReport();
  vi.useRealTimers();
});

test('a frame runs start, update, timers and tweens, lateUpdate, drawing and the notices in this order', async () => {
  const scene = await freshScene();
  const late = box(scene, 'b').addComponent(Recorder);
  box(scene, 'a').addComponent('test/EarlyRecorder');
  late.scheduleOnce(() => log.push('timer'));
  tween(late.node)
    .call(() => log.push('tween'))
    .start();
  frames.draw = () => log.push('draw');
  frames.afterUpdate(() => log.push('updated'));
  frames.afterDraw(() => log.push('drawn'));

  clock.advance(FRAME);
  expect(log).toEqual([
    'start a',
    'start b',
    'update a 0.017',
    'update b 0.017',
    'timer',
    'tween',
    'late a',
    'late b',
    'updated',
    'draw',
    'drawn',
  ]);

  log.length = 0;
  clock.advance(FRAME);
  expect(log).toEqual(['update a 0.017', 'update b 0.017', 'late a', 'late b', 'draw']);
});

test('a component added during a frame starts in the next one; a destroyed one is not called again', async () => {
  const scene = await freshScene();
  const first = box(scene, 'first').addComponent(Recorder);
  const second = box(scene, 'second').addComponent(Recorder);
  clock.advance(FRAME);
  first.scheduleOnce(() => {
    second.node.destroy();
    box(scene, 'third').addComponent(Recorder);
  });
  log.length = 0;
  clock.advance(FRAME);
  expect(log).toEqual(['update first 0.017', 'update second 0.017', 'late first']);
  log.length = 0;
  clock.advance(FRAME);
  expect(log.slice(0, 3)).toEqual(['start third', 'update first 0.017', 'update third 0.017']);
});

test('a drawing that fails goes on in the next frame', async () => {
  const errors: unknown[] = [];
  setErrorReport((error) => errors.push(error));
  const scene = await freshScene();
  clock.advance(FRAME);
  frames.draw = () => {
    for (let i = 0; i < changes.count; i++) {
      const node = changes.list[i]!;
      changes.list[i] = null;
      node.changed = 0;
      if (node.name === 'bad') throw new Error('broken');
      log.push(node.name);
    }
    changes.count = 0;
  };
  box(scene, 'bad');
  box(scene, 'good');
  frames.afterDraw(() => log.push('drawn'));
  clock.advance(2 * FRAME);
  expect([log, errors.length]).toEqual([['drawn', scene.name, 'good'], 1]);
});

test('updates keep their rate on fast, slow and sleeping displays', () => {
  frames.stop();
  const updatesIn = (seconds: number, hertz: number): number => {
    frames.show();
    const before = frames.count;
    for (let i = 0; i < seconds * hertz; i++) {
      clock.advance(1000 / hertz);
      frames.show();
    }
    return frames.count - before;
  };
  const rates = [30, 60, 75, 120, 144, 20].map((hertz) => Math.round(updatesIn(10, hertz) / 10));
  expect(rates).toEqual([60, 60, 60, 60, 60, 60]);
  frames.rate = '24';
  expect(frames.rate).toBe(24);
  expect(Math.round(updatesIn(10, 60) / 10)).toBe(24);

  frames.rate = 60;
  const before = frames.count;
  clock.advance(60_000);
  frames.show();
  expect(frames.count - before).toBe(4);
});

test('component timers count frame time, wait for the next frame and end with their component', async () => {
  const scene = await freshScene();
  const owner = box(scene, 'owner').addComponent(Component);
  const at = (name: string) => (): unknown => log.push(`${name} ${Math.round(clock.now - start)}`);
  const start = clock.now;
  const every = at('every');
  owner.schedule(every, 0.1);
  owner.scheduleOnce(at('once'), 0.25);
  owner.scheduleOnce(() => owner.scheduleOnce(at('nested')), 0);
  owner.node.active = false;
  clock.advance(310);
  expect(log).toEqual(['nested 33', 'every 100', 'every 200', 'once 250', 'every 300']);

  log.length = 0;
  owner.unschedule(every);
  owner.schedule(at('fast'), 0.005);
  clock.advance(FRAME);
  expect(log).toHaveLength(3);
  owner.destroy();
  clock.advance(1000);
  expect(log).toHaveLength(3);
});

test('clock timers run in order of time, survive long delays and skip what a sleeping page missed', () => {
  vi.useFakeTimers();
  const real = new Clock();
  const calls: string[] = [];
  real.after(30 * 86_400_000, () => calls.push('month'));
  real.after(0.1, () => calls.push('soon'));
  const stopped = real.after(5, () => calls.push('never'));
  real.every(1000, () => calls.push('second'));
  stopped.stop();
  real.run();
  expect(calls).toEqual([]);
  vi.advanceTimersByTime(3000);
  expect(calls).toEqual(['soon', 'second', 'second', 'second']);

  real.pause();
  vi.advanceTimersByTime(3_600_000);
  real.run();
  expect(calls).toHaveLength(4);

  // Simulates a page that slept for an hour.
  const awake = performance.now.bind(performance);
  vi.spyOn(performance, 'now').mockImplementation(() => awake() + 3_600_000);
  calls.length = 0;
  vi.advanceTimersByTime(2500);
  expect(calls).toEqual(['second', 'second']);
  vi.restoreAllMocks();
});

test('a stopped timer no longer keeps its callback in memory', async () => {
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  const makeTimer = (): WeakRef<object> => {
    const screen = { pictures: new Array(1000).fill(0) };
    clock.after(86_400_000, () => log.push(String(screen))).stop();
    return new WeakRef(screen);
  };
  const screen = makeTimer();
  await clock.pass(0);
  collect();
  expect(screen.deref()).toBeUndefined();
});

test('after a restart frames, animations of pooled nodes and requests under way go on', async () => {
  const scene = await freshScene();
  const pool = new NodePool();
  const effect = box(scene, 'effect').addComponent(ClipPlayer);
  effect.clips = [new AnimationClip({ length: 0.2, tracks: [] })];
  effect.events.on('finished', () => log.push('finished'));
  effect.play();
  pool.put(effect.node);
  const { http } = carriers;
  carriers.http = () => new Promise(() => {}); // a request without an answer
  const call = new HttpCall({ method: 'GET', address: 'x' });
  carriers.http = http;
  void call.end.then(({ kind }) => log.push(kind));
  clock.after(10, () => log.push('of the game before'));
  await scenes.restart();
  await clock.pass(9_990);
  expect(log).toEqual(['finished']);
  await clock.pass(20);
  expect(log).toEqual(['finished', 'time-out']);
});

test('a time of NaN counts as 0 for timers and tweens', async () => {
  const scene = await freshScene();
  const owner = box(scene, 'owner').addComponent(Component);
  clock.after(NaN, () => log.push('after'));
  clock.every(NaN, () => log.push('every')).stop();
  owner.scheduleOnce(() => log.push('once'), NaN);
  tween(owner.node)
    .to(NaN, { x: 7 })
    .call(() => log.push('tween'))
    .repeat()
    .start();
  clock.advance(FRAME);
  expect([log, owner.node.x]).toEqual([['after', 'once', 'tween'], 7]);
});

test('clock.pass lets promises go on between timers, as they do in a browser', async () => {
  const start = clock.now;
  const calls: number[] = [];
  const walk = async (): Promise<void> => {
    for (let i = 0; i < 3; i++) {
      await clock.sleep(10);
      calls.push(clock.now - start);
    }
  };
  void walk();
  await clock.pass(30);
  expect(calls).toEqual([10, 20, 30]);
});
