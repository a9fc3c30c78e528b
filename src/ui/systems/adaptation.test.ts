import { afterEach, expect, test } from 'vitest';
import { clock, display, Rect, SceneNode, Sprite, SpriteFrame, Texture, Vec2, Widget } from '../../engine';
import { box, freshScene } from '../../engine/testing';
import { freshScreens } from '../../framework/ecs/testing';
import { managers } from '../../framework/managers';
import { WindowMgr } from '../../launcher/view/WindowMgr';
import type { AreaScale } from './AreaScale';
import { EqualRatioComp } from './EqualRatioComp';
import { EqualRatioScale } from './EqualRatioScale';
import { EqualRectScale } from './EqualRectScale';
import { SafeTopCamp } from './SafeTopComp';
import { ScreenAdapter } from './ScreenAdapter';

afterEach(() => {
  display.setWindow(720, 1280);
  WindowMgr.calculate();
  display.safeArea = new Rect(0, 0, 720, 1280);
  managers.ScreenAdapter = undefined;
});

test.each([
  [1080, 1920, []],
  [720, 1600, []],
  [
    1536,
    2048,
    [
      [-420, 120, 1280],
      [420, 120, 1280],
    ],
  ],
  [
    800,
    1420,
    [
      [-360.28, 0.56, 1280],
      [360.28, 0.56, 1280],
    ],
  ],
])('a window of %d x %d has borders %j', async (width, height, borders) => {
  display.setWindow(width, height);
  WindowMgr.calculate();
  managers.ScreenAdapter = ScreenAdapter;
  const frame = new SpriteFrame(new Texture(null, 64, 64));
  const { scene } = await freshScreens();
  managers.LoadUser.LOAD_TO_USER = async (_owner, path) => {
    expect(path).toBe('assets/resources/bg/ty_bg_01/spriteFrame');
    return frame as never;
  };
  await clock.pass(100);
  const { children } = scene.find('ST_Canvas/ST_BORDER')!;
  const round = (value: number) => Math.round(value * 100) / 100;
  expect(children.map((node) => [node.x, node.width, node.height].map(round))).toEqual(borders);
  for (const node of children) expect(node.getComponent(Sprite)!.frame).toBe(frame);
});

test('SafeTopCamp moves a bar at the top below the notch once', async () => {
  const scene = await freshScene();
  display.safeArea = new Rect(0, 44, 720, 1200);
  const bar = box(scene, 'bar');
  const widget = bar.addComponent(Widget);
  Object.assign(widget, { isAlignTop: true, top: 10 });
  bar.addComponent(SafeTopCamp);
  bar.active = false;
  bar.active = true;
  expect([widget.isAbsoluteTop, widget.top]).toEqual([true, 54]);
});

test.each([
  [{ adaptHgt: true }, 720, 405],
  [{ adaptWid: true }, 160, 90],
  [{ adaptWid: true, adaptHgt: true }, 160, 90],
  [{}, 720, 90],
])('a node of 720 x 90 that keeps 16 : 9 by %j becomes %d x %d', async (fields, width, height) => {
  const scene = await freshScene();
  const node = box(scene, 'node', 0, 0, 10, 10);
  Object.assign(node.addComponent(EqualRatioComp), { ratio: new Vec2(16, 9), ...fields });
  node.setSize(720, 90);
  expect([node.width, node.height]).toEqual([width, height]);
});

test.each([
  [EqualRatioScale, 960, 1280, 4 / 3, 4 / 3],
  [EqualRatioScale, 720, 1560, 1.21875, 1.21875],
  [EqualRectScale, 960, 1280, 4 / 3, 1],
])('%o scales its target with an area of %d x %d', async (type, width, height, x, y) => {
  const scene = await freshScene();
  // Without a starting size, the size at `onLoad` is used.
  for (const [startWid, startHgt] of [
    [720, 1280],
    [0, 0],
  ]) {
    const area = box(scene, 'area', 0, 0, 720, 1280);
    const targetNode = new SceneNode();
    area.active = false;
    Object.assign(area.addComponent<AreaScale>(type), { targetNode, startWid, startHgt });
    area.active = true;
    expect(targetNode.scaleX).toBe(1);
    area.setSize(width, height);
    expect([targetNode.scaleX, targetNode.scaleY]).toEqual([x, y]);
  }
});
