import { beforeEach, expect, test, vi } from 'vitest';
import { loadContent } from '../../../tools/content/loadContent';
import { Button, clock, Component, type Scene, scenes, touches, Widget } from '../../engine';
import { box, freshScene } from '../../engine/testing';
import { LOG } from '../../base/LOG';
import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import type { Env } from '../ecs/Env';
import { managers } from '../managers';
import { ButtonEx } from '../../ui/common/ButtonEx';
import type { EntityLike } from './reuse';
import { LocalSave } from './LocalSave';
import { UtilConfig } from './UtilConfig';
import { UtilMath } from './UtilMath';
import { Utils } from './Utils';

let scene: Scene;
beforeEach(async () => {
  scene = await freshScene();
  managers.SceneMgr = { inst: { activeEnv: {} as Env, activeSceneCtorName: 'test' } };
});

test.each([
  [9999, '9999', '9999'],
  [10000, '10k', '10000'],
  [12050, '12k', '12050'],
  [99999, '99.9k', '99999'],
  [999999, '999.9k', '999999'],
  [1000500, '1m', '1.001m'],
  [15500000, '15.5m', '15.50m'],
  [123456789, '123.4m', '123.5m'],
  [999999999, '999.9m', '1000.0m'],
  [1e9, '1b', '1.000b'],
  [1234567890123, '1234.5b', '1.235t'],
])('%d is %s as a count and %s as a power', (value, count, power) => {
  expect([Utils.convertCount(value), Utils.convertPower(value)]).toEqual([count, power]);
});

test('isRectangleOverlap is false for boxes that only touch', () => {
  expect(UtilMath.isRectangleOverlap(0, 0, 1, 1, 1, 0, 2, 1)).toBe(false);
  expect(UtilMath.isRectangleOverlap(0, 0, 1, 1, 0.5, 0.5, 2, 2)).toBe(true);
});

test('UtilConfig finds the row of a table, and logs a missing one', () => {
  const error = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  RefData.refDataMgr = loadContent();
  expect(UtilConfig.getCfgItem(1, Ref.Hero)).toMatchObject({ familyId: 1 });
  expect(error).not.toHaveBeenCalled();
  expect(UtilConfig.getCfgById(-5, Ref.Hero)).toBeUndefined();
  expect(error).toHaveBeenCalledWith('【error】配置异常 请检查配置  configs/hero/hero id -5 keyName id');
  RefData.refDataMgr = null;
  error.mockRestore();
});

test('Utils finds nodes by a chain of names or by their path', () => {
  const low = box(scene, 'panel');
  box(box(low, 'row'), 'label');
  const top = box(scene, 'panel');
  const icon = box(box(top, 'cell'), 'icon');

  expect(Utils.getNodeFromTop('panel')).toBe(top);
  expect(Utils.getNodeFromTop('panel', 'icon')).toBe(icon);
  expect(Utils.getNodeFromTop('row', 'label')).toBe(low.find('row/label'));
  // The upper panel is met first and holds no label.
  expect(Utils.getNodeFromTop('panel', 'label')).toBeNull();
  expect(Utils.getNodeFromTop()).toBeNull();

  expect(Utils.getNodePath(icon)).toBe('test/panel/cell/icon');
  expect(Utils.getNodeByPath('test/panel/row')).toBe(low.find('row'));
  expect([Utils.getNodeByPath('test'), Utils.getNodeByPath('other/panel')]).toEqual([scene, null]);
  expect(Utils.getNodeGlobelSiblingIndex(top)).toBe(2);
  icon.destroy();
  expect(Utils.getNodePath(icon)).toBe('');
});

test('recoverUseNode reuses the nodes of a list, makes missing ones and hides the others', () => {
  const list = box(scene, 'list');
  box(list, 'a');
  const shown = () => list.children.filter((child) => child.active).map((child) => child.name);
  const seen: string[] = [];
  Utils.recoverUseNode(
    list,
    3,
    (node, i) => seen.push(node.name + i),
    (i) => box(list, `new${i}`),
  );
  expect(seen).toEqual(['a0', 'new11', 'new22']);
  Utils.recoverUseNode(list, 1);
  expect(shown()).toEqual(['a']);
  Utils.recoverUseNode(list, 9);
  expect(shown()).toEqual(['a', 'new1', 'new2']);
  Utils.recoverUseNode(list, 0, () => expect.unreachable());
  expect(shown()).toEqual([]);
});

test('recoverUseEntity stops when the scene is left meanwhile', async () => {
  const children: (EntityLike & { on: boolean })[] = [];
  const make = () => {
    const entity = { on: false, setActive: (on: boolean) => void (entity.on = on) };
    children.push(entity);
    return entity;
  };
  make();
  const parent = { children, setActive: () => {} };
  const seen: number[] = [];
  await Utils.recoverUseEntity(
    parent,
    4,
    (_, i) => seen.push(i),
    async (i) => {
      if (i === 2) managers.SceneMgr = { inst: { activeEnv: null, activeSceneCtorName: '' } };
      return make();
    },
  );
  expect(seen).toEqual([0, 1]);
  expect(children.map(({ on }) => on)).toEqual([true, true, false]);
});

test('rollNum changes a number in even steps and ends at the exact value', () => {
  const owner = scene.addComponent(Component);
  const roll = (from: number, to: number) => {
    const values: number[] = [];
    Utils.rollNum(
      owner,
      from,
      to,
      1,
      (value) => values.push(value),
      (value) => values.push(value),
    );
    clock.advance(500);
    const half = values.length;
    clock.advance(520);
    return { half, values };
  };
  const long = roll(0, 250);
  expect(Math.abs(long.half - 50)).toBeLessThan(4);
  expect([long.values.length, long.values[0], long.values[98], long.values[99]]).toEqual([
    100, 2.5, 247.5, 250,
  ]);
  expect(roll(3, 0)).toEqual({ half: 2, values: [2, 1, 0] });
  expect(roll(7, 7).values).toEqual([7]);
});

test('updateAlignmentNode lets a full-screen node fill its parent at once', () => {
  const panel = box(scene, 'panel', 0, 0, 300, 200);
  const cover = Utils.getFullScreenUINode('cover');
  panel.addChild(cover);
  panel.setSize(500, 400);
  Utils.updateAlignmentNode(panel);
  expect([cover.width, cover.height, cover.getComponent(Widget)!.top]).toEqual([500, 400, 0]);
});

test('LocalSave keeps the values of each player separately', () => {
  let playerId = 10086;
  managers.MainMgr = { getInstance: () => ({ loginData: { playerId, isShenhe: () => false } }) };
  expect(LocalSave.getByPid('shareOpen')).toBeNull();
  LocalSave.setByPid('shareOpen', '1');
  expect([LocalSave.getByPid('shareOpen'), LocalSave.get('shareOpen10086')]).toEqual(['1', '1']);
  playerId = 7;
  expect(LocalSave.getByPid('shareOpen')).toBeNull();
});

test('a tap on a button plays its sound once, until the next restart', async () => {
  const log: unknown[] = [];
  managers.AudioMgr = { playSound: () => {}, playEx: async (_, path) => (log.push(path), null) };
  managers.Switch = { isReCharge: true, btnVibrateSw: true } as typeof managers.Switch;
  managers.Agent = { vibrateShort: () => log.push('vibrate') } as Partial<
    typeof managers.Agent
  > as typeof managers.Agent;
  managers.GuideBtnLog = { log: (node) => log.push(node.name) };
  ButtonEx.setClickDefaultSound();
  ButtonEx.setClickDefaultSound();
  box(scene, 'ok').addComponent(Button);
  const tap = () => {
    touches.start(1, { x: 360, y: 640 });
    touches.end(1, { x: 360, y: 640 });
  };
  tap();
  expect(log.splice(0)).toEqual(['assets/abdesigns/audio/sound/ty_btn', 'vibrate', 'ok']);
  await scenes.restart('test');
  box(scenes.running!, 'ok').addComponent(Button);
  tap();
  expect(log).toEqual([]);
});
