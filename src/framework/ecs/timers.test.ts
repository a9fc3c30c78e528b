import { beforeEach, expect, test, vi } from 'vitest';
import { clock, component } from '../../engine';
import { LOG } from '../../base/LOG';
import { SysDefine } from '../../base/SysDefine';
import { managers } from '../managers';
import { BindSys } from './Bind';
import { regClassNameSign } from './classSigns';
import { Entity } from './Entity';
import { EntityTickView } from './EntityTickView';
import { freshScreens, type TestWorld } from './testing';
import { Tick } from './Tick';

declare global {
  interface Components {
    TestTickView: TestTickView;
  }
}
@component('TestTickView')
class TestTickView extends EntityTickView {}

@regClassNameSign('Timed')
@BindSys(SysDefine.Bless)
class Timed extends Entity<TestTickView> {
  override prefabPath = 'screen';
}

let world: TestWorld;
let screen: Timed;
let calls: string[];
const call = (): void => void calls.push('call');
const frame = (dt: number): void => world.env.update(dt);
const callsAfter = (...seconds: number[]): number[] =>
  seconds.map((dt) => (frame(dt), calls.splice(0).length));

const TOTA = vi.fn();

beforeEach(async () => {
  world = await freshScreens();
  Object.assign(managers, { TOTA, TaEvent: { play_method_online: 48 } });
  world.loads.prefab('screen', undefined, 'TestTickView');
  calls = [];
  const opening = world.env.addEntityToStage(Timed);
  await clock.pass(50);
  screen = (await opening)!;
});

test.each<[what: string, set: () => void, seconds: number[], calls: number[]]>([
  ['every frame', () => Tick.schedule(screen, call), [0.1, 0.1], [1, 1]],
  [
    'after a delay, then at intervals, as often as asked',
    () => Tick.schedule(screen, call, 1, 2, 0.5),
    [0.4, 0.1, 0.5, 0.5, 1, 1],
    [0, 1, 0, 1, 1, 0],
  ],
  ['once in a long frame', () => Tick.schedule(screen, call, 1), [0, 3.5, 0.5, 0.5], [1, 1, 0, 1]],
  ['once', () => Tick.scheduleOnce(screen, call, 1), [1, 1], [1, 0]],
  [
    'anew when it is set again',
    () => (Tick.scheduleOnce(screen, call, 1), frame(0.9), Tick.scheduleOnce(screen, call, 1)),
    [0.9, 0.1, 1],
    [0, 1, 0],
  ],
  [
    'not after it was cancelled, however often it was set before',
    () => {
      for (let i = 0; i < 2; i++) {
        Tick.scheduleOnce(screen, call, 1);
        Tick.unschedule(screen, call);
      }
    },
    [0.1, 1, 1],
    [0, 0, 0],
  ],
])('a timer calls %s', (_, set, seconds, expected) => {
  set();
  expect(callsAfter(...seconds)).toEqual(expected);
});

test('timers rest while their screen is hidden, and end at the moment it closes', () => {
  const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  Tick.scheduleOnce(screen, call, 2);
  frame(1);
  screen.setActive(false);
  frame(10);
  screen.setActive(true);
  expect(callsAfter(0.5, 0.5)).toEqual([0, 1]);

  Tick.schedule(screen, () => {
    throw new Error('broken');
  });
  Tick.schedule(screen, function (this: Timed) {
    calls.push(this.csSign);
    this.disposeImmediately();
  });
  Tick.schedule(screen, call);
  frame(0.1);
  frame(0.1);
  expect(calls).toEqual(['Timed']);
  expect(error).toHaveBeenCalledOnce();
});

test('a view makes up for timer calls that a long frame missed', () => {
  const { view } = screen;
  const other = (): void => void calls.push('other');
  const stop = (): void => view.clearTick(other, screen);
  view.addTickEvent(call, screen);
  view.addTickEvent(call, screen, 0.1); // there already
  view.update(3.5);
  view.update(0.5);
  expect(calls.splice(0)).toHaveLength(4);
  view.stopTick(call, screen);
  view.addTickEvent(stop, screen, 0);
  view.addTickEvent(other, screen, 0);
  view.update(5);
  expect(calls).toEqual([]);
});

test('the time spent in a measured screen is reported in whole seconds', async () => {
  TOTA.mockClear();
  await clock.pass(90_700);
  screen.disposeImmediately();
  expect(TOTA.mock.calls).toEqual([[48, { onlineTime: 90, sysId: SysDefine.Bless }]]);
});
