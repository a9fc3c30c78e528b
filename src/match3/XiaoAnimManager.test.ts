import { beforeEach, expect, test, vi } from 'vitest';
import { frames, SceneNode, Vec2 } from '../engine';
import { GetMiddlePoint, TwoPointDistance, XiaoAnimData, XiaoAnimManager } from './XiaoAnimManager';

const manager = () => XiaoAnimManager.inst;
const steps = (count: number) => {
  for (let i = 0; i < count; i++) manager().update();
};
const perSecond = () => Math.round(1 / frames.dt);

beforeEach(() => manager().clear());

test('a movement of XiaoAnimManager calls its action one frame after its end', () => {
  const node = new SceneNode();
  const action = vi.fn();
  manager().AddXiaoAnimData(
    new XiaoAnimData({ animObj: { node }, endPos: new Vec2(100, 0), duration: 0.5, action }),
  );
  steps(perSecond() / 4);
  expect(node.x).toBeCloseTo(50);
  steps(perSecond() / 4 + 1);
  expect([node.x, action.mock.calls.length]).toEqual([100, 0]);
  steps(1);
  expect(action).toHaveBeenCalledTimes(1);
  expect(manager().data).toEqual([]);
});

test.each([
  ['a movement without a length jumps to its end', { duration: 0 }, 60],
  ['a movement that was cancelled stays where it is', { duration: 1, end: true }, 0],
  ['a movement whose thing is gone does no harm', { duration: 0, animObj: null }, 0],
])('%s', (_, fields, x) => {
  const node = new SceneNode();
  manager().AddXiaoAnimData(new XiaoAnimData({ animObj: { node }, endPos: new Vec2(60, 0), ...fields }));
  steps(3);
  expect([node.x, manager().data.length]).toEqual([x, 0]);
});

test('tasks of XiaoAnimManager can add other tasks and clear all', () => {
  const log: string[] = [];
  const tick = () => log.push('tick');
  manager().AddFrameTick(2, tick, null);
  manager().AddRegistTask(0, () => {
    log.push('task');
    manager().AddRegistTask(0, () => {
      log.push('clear');
      manager().clear();
    });
    manager().AddRegistTask(0, () => log.push('never'));
  });
  steps(1);
  expect(log).toEqual(['task']);
  steps(4);
  expect(log).toEqual(['task', 'clear']);
});

test.each([
  [45, 0.5, 50],
  [-45, 0.5, 50],
  [90, 0.5, 0],
  [45, 1, 0],
])('GetMiddlePoint bends a flight by %d degrees at %d of its way', (angle, ratio, distance) => {
  const [from, to, middle] = [new Vec2(0, 0), new Vec2(60, 80), new Vec2(30, 40)];
  expect(TwoPointDistance(GetMiddlePoint(from, to, angle, ratio), middle)).toBeCloseTo(distance);
  expect(GetMiddlePoint(to, to, angle, ratio)).toEqual(to);
});
