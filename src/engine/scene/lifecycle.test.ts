import { afterEach, beforeEach, expect, test } from 'vitest';
import { box, freshScene } from '../testing';
import { Component } from './Component';
import { setErrorReport } from './errors';
import { component } from './registry';
import type { Scene } from './Scene';
import { SceneNode } from './SceneNode';

declare global {
  interface Components {
    'test/Diary': Diary;
    'test/FirstDiary': FirstDiary;
    'test/OnlyDiary': OnlyDiary;
  }
}

const log: string[] = [];

@component('test/Diary')
class Diary extends Component {
  onWrite: Partial<Record<string, () => void>> = {};

  protected write(what: string): void {
    log.push(`${what} ${this.node.name}`);
    this.onWrite[what]?.();
  }
  override onLoad(): void {
    this.write('load');
  }
  override onEnable(): void {
    this.write('enable');
  }
  override onDisable(): void {
    this.write('disable');
  }
  override onDestroy(): void {
    this.write('destroy');
  }
}

@component('test/FirstDiary', { order: -10 })
class FirstDiary extends Diary {}

@component('test/OnlyDiary', { single: true, requires: 'test/FirstDiary' })
class OnlyDiary extends Diary {}

let scene: Scene;
beforeEach(async () => {
  scene = await freshScene();
  log.length = 0;
});
afterEach(() => setErrorReport());

/** A parent with two children, each with a diary of its hooks; not yet in the scene. */
function family(): { parent: Diary; one: Diary; two: Diary } {
  const parent = new SceneNode('parent');
  const [one, two] = [box(parent, 'one'), box(parent, 'two')];
  return {
    parent: parent.addComponent(Diary),
    one: one.addComponent(Diary),
    two: two.addComponent(FirstDiary),
  };
}

test('all components of a tree load before any is enabled, by their order, and end once', () => {
  const { parent, one } = family();
  expect(log).toEqual([]);
  one.enabled = false;
  scene.addChild(parent.node);
  expect(log).toEqual(['load two', 'load parent', 'load one', 'enable two', 'enable parent']);

  log.length = 0;
  parent.node.active = false;
  one.enabled = true;
  expect(one.enabledInHierarchy).toBe(false);
  parent.node.active = true;
  expect(log).toEqual(['disable two', 'disable parent', 'enable two', 'enable parent', 'enable one']);

  log.length = 0;
  parent.node.destroy();
  expect(log.filter((line) => line.startsWith('disable'))).toHaveLength(3);
  expect(log.slice(3)).toEqual(['destroy parent', 'destroy one', 'destroy two']);
  expect([parent.valid, one.node.valid, scene.children.includes(parent.node)]).toEqual([false, false, false]);
});

test('hooks can enable, disable and destroy nodes that are just being shown', () => {
  const { parent, one, two } = family();
  parent.onWrite['load'] = () => {
    one.enabled = false;
    one.enabled = true;
    one.node.active = false;
  };
  parent.onWrite['enable'] = () => {
    one.node.active = true;
    two.enabled = false;
    parent.enabled = false;
  };
  scene.addChild(parent.node);
  expect(log).toEqual([
    'load two',
    'load parent',
    'enable two',
    'enable parent',
    'load one',
    'enable one',
    'disable two',
    'disable parent',
  ]);

  log.length = 0;
  const doomed = family();
  doomed.parent.onWrite['load'] = () => doomed.parent.node.destroy();
  scene.addChild(doomed.parent.node);
  expect(log).toEqual(['load two', 'load parent', 'destroy parent', 'destroy two']);
});

test('a node that a hook adds to a dying node is destroyed with it', () => {
  const { parent, one } = family();
  scene.addChild(parent.node);
  let late: Diary | null = null;
  one.onWrite['destroy'] = () => {
    late = box(parent.node, 'late').addComponent(Diary);
  };
  parent.node.destroy();
  expect(late!.valid).toBe(false);
  expect(log.filter((line) => line.endsWith('late'))).toEqual([
    'load late',
    'enable late',
    'disable late',
    'destroy late',
  ]);
});

test('an error in a hook ends that hook only', () => {
  const errors: unknown[] = [];
  setErrorReport((error) => errors.push(error));
  const { parent } = family();
  parent.onWrite['load'] = () => {
    throw new Error('broken');
  };
  scene.addChild(parent.node);
  expect(errors).toHaveLength(1);
  expect(log).toContain('load one');
  expect(log).toContain('enable parent');
});

test('components are found by class, base class and name, and can be single or require others', () => {
  const node = box(scene, 'row');
  const only = node.addComponent('test/OnlyDiary');
  expect(node.components.map((c) => c.name)).toEqual(['row<test/FirstDiary>', 'row<test/OnlyDiary>']);
  expect(node.getComponent(Diary)).toBe(node.getComponent('test/FirstDiary'));
  expect(node.getComponents(Diary)).toHaveLength(2);
  expect(() => node.addComponent(OnlyDiary)).toThrow('row: a node takes only one test/OnlyDiary');
  only.destroy();
  expect(node.getComponent(OnlyDiary)).toBeNull();
  expect(node.addComponent(OnlyDiary).valid).toBe(true);
});
