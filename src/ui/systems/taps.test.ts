import { beforeEach, expect, test, vi } from 'vitest';
import { Button, clock, EventHandler, type SceneNode, type SceneTouch, touches } from '../../engine';
import { box } from '../../engine/testing';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { freshScreens, type TestWorld } from '../../framework/ecs/testing';
import { SystemOpen } from '../../navigation/SystemOpen';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { managers } from '../../framework/managers';
import { LOG } from '../../base/LOG';
import { SysCId, SysId } from '../../base/SysDefine';
import { ClickOpenParent, ClickOptComp, type ClickOptItem } from './ClickOptComp';
import './ClickOptSystem';
import { EmptyCloseComp } from './EmptyCloseComp';
import './EmptyCloseSystem';
import { ClickOptIds } from './OptDefine';

let world: TestWorld;
/** Adds the components under test to the next screen's root. */
let build: (root: SceneNode) => void;

@regClassNameSign('Host')
class Host extends Entity {
  override isOcclusion = false;
  allows = true;

  override customNode(): SceneNode {
    const root = box(world.scene, 'host', 0, 0, 600, 1000);
    build(root);
    return root;
  }
  mayOpen(): boolean {
    return this.allows;
  }
  makeParam(): unknown {
    return { from: this };
  }
}

@regClassNameSign('Inner')
class Inner extends Host {}

class Target extends Entity {
  override isOcclusion = false;
  override customNode = (): SceneNode => box(world.scene, 'target', 0, 0, 10, 10);
}
@BindSys(SysId.S1)
@regClassNameSign('Numbered')
class Numbered extends Target {}
@BindSys(SysCId.Login)
@regClassNameSign('Client')
class Client extends Target {}

const openHost = () => world.env.addEntityToStageSync(Host)!;

async function tap(x: number, y = 0): Promise<void> {
  touches.start(1, { x: 360 + x, y: 640 + y });
  touches.end(1, { x: 360 + x, y: 640 + y });
  await clock.pass(50);
}

beforeEach(async () => {
  world = await freshScreens();
  Object.assign(managers, { SystemOpen, ViewTreeMgr });
  ViewTreeMgr.inst.init();
});

/** Opens a screen whose button has this item, taps the button, and returns the screens that are open afterwards. */
async function tapButton(item: Omit<ClickOptItem, 'target'>, change = (_host: Host) => {}) {
  build = (root) => {
    const button = box(root, 'button');
    button.addComponent(Button);
    const gone = box(root, 'gone');
    gone.destroy();
    root.addComponent(ClickOptComp).optItems = [{ target: gone }, { target: null }];
    root.addComponent(ClickOptComp).optItems = [{ target: button, ...item }];
  };
  const host = openHost();
  change(host);
  await tap(0);
  const find = (stage: string, layer: string) =>
    [Numbered, Client].map((type) => world.env.getEntityFromStage<Target>(type, stage, layer)).find(Boolean);
  return { host, inside: host.children?.[0] as Target | undefined, find };
}

test('a button closes its screen', async () => {
  expect((await tapButton({})).host.destroyed).toBe(true);
});

test.each([
  [{ id: ClickOptIds.openSysId }, Numbered],
  [{ id: ClickOptIds.openSysCId }, Client],
])('a button opens a screen inside its own: %j', async (item, type) => {
  const { host, inside } = await tapButton(item);
  expect([inside!.constructor, inside!.node.parent, inside!.param]).toEqual([type, host.node, undefined]);
});

test.each([
  [{ id: ClickOptIds.openSysId, openParent: ClickOpenParent.Canvas }, 'ST_Canvas', 'ST_Default'],
  [
    { id: ClickOptIds.openSysId, openParent: ClickOpenParent.Canvas, openStage: 'ST_Top' },
    'ST_Canvas',
    'ST_Top',
  ],
  [
    { id: ClickOptIds.openSysId, openParent: ClickOpenParent.Canvas, isFromSelf: true },
    'ST_Canvas',
    'ST_Default',
  ],
  [{ id: ClickOptIds.openSysCId, openParent: ClickOpenParent.World }, 'ST_World', 'ST_Default'],
])('a button opens a screen on a stage: %j', async (item, stage, layer) => {
  const { find } = await tapButton(item);
  expect(find(stage, layer)).toBeInstanceOf(Target);
});

test('the methods named in ClickOptComp decide whether a screen opens, and with what parameter', async () => {
  const errors = vi.spyOn(LOG, 'E').mockImplementation(() => {});
  const asks = {
    id: ClickOptIds.openSysId,
    openCondition: true,
    openConditionFuncName: 'mayOpen',
    openParam: true,
    genParamFuncName: 'makeParam',
  };
  const { host, inside } = await tapButton(asks);
  expect(inside!.param).toEqual({ from: host });
  host.disposeImmediately();
  await clock.pass(300);
  const refused = await tapButton(asks, (asked) => (asked.allows = false));
  expect([refused.inside, errors.mock.calls]).toEqual([undefined, []]);
  refused.host.disposeImmediately();
  await clock.pass(300);

  const lacking = await tapButton({ ...asks, openConditionFuncName: 'may', genParamFuncName: 'make' });
  expect([lacking.inside!.param, errors.mock.calls]).toEqual([
    undefined,
    [
      ['ClickOptSystem', '实体Host 获取 may 方法失败'],
      ['ClickOptSystem', '实体Host 获取 make 方法失败'],
    ],
  ]);
});

test.each([
  ['beside the content', 101, 0, true],
  ['above it', 0, 151, true],
  ['on its border', 100, 0, false],
  ['on a part that reaches beyond it', 250, 0, true],
])('EmptyCloseComp closes a screen by a tap beside its content: a tap %s', async (_, x, y, closes) => {
  build = (root) => {
    const content = box(root, 'content', 0, 50, 200, 100);
    content.setScale(2); // the area in which taps count as inside does not scale
    box(content, 'wide', 0, 0, 300, 20);
    root.addComponent(EmptyCloseComp).allowClickRect = content;
  };
  const host = openHost();
  await tap(x, y);
  expect(host.destroyed).toBe(closes);
});

test('a tap beside a window closes only this window, not the one that it was opened in', async () => {
  build = (root) => void root.addComponent(EmptyCloseComp);
  const below = openHost();
  const above = world.env.addEntityToParentSync(Inner, undefined, below)!;
  await tap(0);
  expect([above.destroyed, below.destroyed]).toEqual([true, false]);
  await clock.pass(300);
  await tap(0);
  expect(below.destroyed).toBe(true);
});

test('a double tap opens a screen and does not close it again', async () => {
  build = (root) => void root.addComponent(EmptyCloseComp);
  const button = box(world.scene, 'button');
  button.siblingIndex = 0;
  let host!: Host;
  button.on('touch-end', () => (host = openHost()));
  await tap(0);
  await tap(0);
  expect(host.destroyed).toBe(false);
  await clock.pass(300);
  await tap(0);
  expect(host.destroyed).toBe(true);
});

test('EmptyCloseComp ignores taps while its screen is hidden, and runs its handlers instead of closing', async () => {
  const heard: unknown[] = [];
  let comp!: EmptyCloseComp;
  build = (root) => {
    comp = root.addComponent(EmptyCloseComp);
    Object.assign(comp, { hear: (touch: SceneTouch, data: string) => heard.push(touch.finger, data) });
    comp.clickEvents = [new EventHandler(root, 'EmptyCloseComp', 'hear', 'data')];
  };
  const host = openHost();
  await tap(0);
  expect([heard.splice(0), host.destroyed]).toEqual([[1, 'data'], false]);
  host.setActive(false);
  await tap(0);
  host.setActive(true);
  await clock.pass(300);
  comp.enabled = false;
  await tap(0);
  expect(heard).toEqual([]);
  comp.enabled = true;
  comp.clickEvents = [];
  await tap(0);
  expect(host.destroyed).toBe(true);
});
