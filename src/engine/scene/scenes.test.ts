import { beforeEach, expect, test } from 'vitest';
import { Canvas } from '../drawing/Canvas';
import { display, Fit } from '../drawing/display';
import { Widget } from '../layout/Widget';
import { box, freshScene } from '../testing';
import { clock } from '../time/Clock';
import { frames } from '../time/FrameLoop';
import { touches } from '../touch/touches';
import { Component } from './Component';
import { component } from './registry';
import { Scene } from './Scene';
import { SceneNode } from './SceneNode';
import { scenes } from './scenes';

declare global {
  interface Components {
    'test/Launcher': Launcher;
  }
}

const log: string[] = [];

@component('test/Launcher')
class Launcher extends Component {
  override onLoad(): void {
    scenes.keep(this.node);
    log.push('load');
  }
  override onDisable(): void {
    log.push('disable');
  }
  override onDestroy(): void {
    log.push('destroy');
  }
}

beforeEach(async () => {
  await freshScene();
  log.length = 0;
});

test('a kept node survives a change of scene, and a restart begins with nothing left', async () => {
  scenes.define('launch', () => {
    const scene = new Scene('launch');
    box(scene, 'app').addComponent(Launcher);
    return scene;
  });
  await scenes.start('launch');
  frames.start();
  const launch = scenes.running!;
  const next = new Scene('next');
  scenes.run(next);
  launch.destroy();
  expect([log, scenes.running, launch.valid]).toEqual([['load'], next, false]);

  const button = box(next, 'button');
  button.on('touch-end', () => log.push('old touch'));
  touches.start(0, { x: 360, y: 640 });
  clock.after(5, () => log.push('old timer'));
  frames.afterUpdate(() => log.push('old notice'));
  await scenes.restart();
  expect([scenes.running!.name, next.valid]).toEqual(['launch', false]);
  touches.end(0, { x: 360, y: 640 });
  const before = frames.count;
  clock.advance(100);
  expect(log).toEqual(['load', 'disable', 'destroy', 'load']);
  expect(frames.count - before).toBe(6);
});

test('two restarts at once leave one game', async () => {
  scenes.define('launch', () => {
    const scene = new Scene('launch');
    box(scene, 'app').addComponent(Launcher);
    return scene;
  });
  await Promise.all([scenes.restart('launch'), scenes.restart('launch')]);
  expect(log).toEqual(['load']);
});

test('a scene that is unknown or fails to load is an error', async () => {
  await expect(scenes.load('nowhere')).rejects.toThrow('there is no scene "nowhere"');
  const offline = (): Promise<never> => Promise.reject(new Error('offline'));
  scenes.define('far', () => new Scene('far'), offline);
  await expect(scenes.preload('far')).rejects.toThrow('offline');
  await expect(scenes.load('far')).rejects.toThrow('offline');
});

test.each([
  ['a phone', 1080, 2160, 720, 1440, Fit.WIDTH, 720, 1440],
  ['a tablet', 1536, 2048, 960, 1280, Fit.HEIGHT, 960, 1280],
  ['an odd window', 1081, 1919, 720, 1280, Fit.WIDTH, 720, 1278],
])(
  'the canvas fills the window of %s in whole design units',
  (_name, w, h, designW, designH, fit, width, height) => {
    display.setWindow(w, h);
    display.setDesign(designW, designH, fit);
    // The corners of the window are those of the visible area.
    expect(display.pointAt(0, h)).toEqual({ x: 0, y: 0 });
    expect(Math.floor(display.pointAt(w, 0).y + 1e-6)).toBe(height);
    const canvas = box(scenes.running!, 'canvas');
    canvas.addComponent(Canvas);
    const layer = new SceneNode('layer');
    Object.assign(layer.addComponent(Widget), {
      isAlignTop: true,
      isAlignBottom: true,
      isAlignLeft: true,
      isAlignRight: true,
    });
    canvas.addChild(layer);
    expect([layer.width, layer.height, layer.x, layer.y]).toEqual([width, height, 0, 0]);
    display.setWindow(720, 1280);
    display.setDesign(720, 1280, Fit.WIDTH);
    clock.advance(1);
    expect([layer.width, layer.height]).toEqual([720, 1280]);
  },
);
