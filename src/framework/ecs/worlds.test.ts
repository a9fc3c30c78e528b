import { beforeEach, expect, test, vi } from 'vitest';
import { clock, Color, InputBlocker } from '../../engine';
import { LOG } from '../../base/LOG';
import { managers } from '../managers';
import { regClassNameSign } from './classSigns';
import { APPLY_SETTING_TO_ENTITY, ENTITY_SETTING_CHANGE } from './EcsTools';
import { Entity } from './Entity';
import { EntityAnimType } from './EntityAnimType';
import { EntitySetting, UnloadDelayLevel } from './EntitySetting';
import type { EntitySettings } from './entitySettings';
import {
  ASYNC_WALK_FROM_DEEP_ENTITY,
  BUBBLE_ENTITY,
  GET_UP_ENTITY,
  REMOVE_ENTITY_ALL_UPPER,
  SINK_ENTITY,
  WALK_ENTITY,
} from './entityWalks';
import { Env } from './Env';
import { SceneMgr } from './SceneMgr';
import { SystemOrder } from './SystemOrder';
import { UpdateSystem } from './UpdateSystem';
import { freshScreens, type TestWorld } from './testing';

let world: TestWorld;
let log: string[];

@regClassNameSign('Part')
class Part extends Entity<never, string> {
  override isUnique = false;
  override isOcclusion = false;
  override prefabPath = 'part';
}

abstract class Noted extends UpdateSystem {
  filter(): boolean {
    return true;
  }
  override onInit(): void {
    log.push(`${this.csSign} init`);
  }
  override onEntityInit(entity: Entity): void {
    log.push(`${this.csSign} ${entity.csSign}`);
  }
  override update(): void {
    log.push(`${this.csSign} update`);
  }
}
@regClassNameSign('First')
class First extends Noted {}
@regClassNameSign('Second')
class Second extends Noted {}
@regClassNameSign('Early')
class Early extends Noted {
  override order = SystemOrder.Mask;
}
@regClassNameSign('OtherEnv')
class OtherEnv extends Env {
  protected override sysCtors = [First, false, Early, Second] as Env['sysCtors'];
}

const since = (): string[] => log.splice(0);

function add(param: string, parent?: Entity): Part {
  const { env } = world;
  return parent ? env.addEntityToParentSync(Part, param, parent)! : env.addEntityToStageSync(Part, param)!;
}

beforeEach(async () => {
  world = await freshScreens();
  world.loads.prefab('part');
  world.loads.held.set('part', 1);
  log = [];
});

test('walks visit entities in the order in which they are drawn, or up from the deepest', async () => {
  const root = add('root');
  const [a, b] = [add('a', root), add('b', root)];
  const c = add('c', a);
  const above = add('above');
  const names = (walk: (visit: (entity: Entity) => void) => void): string => {
    const found: string[] = [];
    walk((entity) => entity instanceof Part && found.push(entity.param));
    return found.join(' ');
  };
  expect([
    names((visit) => WALK_ENTITY(root, visit)),
    names((visit) => WALK_ENTITY(root, (entity) => (visit(entity), entity !== a))),
    names((visit) => BUBBLE_ENTITY(b, visit)),
    names((visit) => SINK_ENTITY(c, visit)),
  ]).toEqual(['root a b c', 'root a b', 'a', 'b above']);

  const visited: string[] = [];
  await ASYNC_WALK_FROM_DEEP_ENTITY(root, async (entity) => {
    // An entity that closes meanwhile is left out.
    if (entity === c) b.disposeImmediately();
    visited.push(entity.param);
  });
  expect(visited).toEqual(['c', 'a', 'root']);
  REMOVE_ENTITY_ALL_UPPER(root);
  expect([GET_UP_ENTITY(root), above.destroyed, GET_UP_ENTITY(above)]).toEqual([above, true, null]);
});

test('settings change a screen as they say, and ENTITY_SETTING_CHANGE knows when they would', () => {
  const part = add('part');
  part.animTypeOpen = EntityAnimType.openAnim3;
  const { openAnim1, closeAnim2 } = EntityAnimType;
  const settings = { isOcclusion: true, screenShot: true, maskOpen: true, blockInputEvt: true };
  const set = (more: EntitySettings) => APPLY_SETTING_TO_ENTITY(part, { ...settings, ...more });
  set({ animTypeOpen: openAnim1, animTypeClose: closeAnim2 });
  expect(part).toMatchObject({
    animTypeOpen: EntityAnimType.openAnim3,
    animTypeClose: closeAnim2,
    isOcclusion: true,
    maskColor: EntitySetting.defaultMaskColor,
    screenShotOption: { bg: true, blur: false },
    unloadDelay: 5000,
  });
  const changes: [settings: EntitySettings, changes: boolean][] = [
    [settings, false],
    [{ animTypeOpen: openAnim1 }, false],
    [{ isOcclusion: false }, true],
    [{ blockInputEvt: false }, true],
    [{ maskColor: Color.WHITE }, true],
    [{ screenShotBlur: true }, true],
    [{ unloadDelayLevel: UnloadDelayLevel.sec_10 }, true],
  ];
  for (const [each, expected] of changes)
    expect(ENTITY_SETTING_CHANGE(part, each), JSON.stringify(each)).toBe(expected);

  // Without pictures of what lies below, it must stay visible.
  managers.Switch.screenShot = false;
  set({ blockInputEvt: false });
  expect([part.isOcclusion, part.screenShotOption]).toEqual([false, undefined]);
  expect(part.node.getComponent(InputBlocker)).toBeNull();
});

test('environments run side by side, and the one entered last gets the new screens', async () => {
  const warnings = vi.spyOn(LOG, 'W').mockImplementation(() => {});
  const envMgr = SceneMgr.inst.activeScene!.envMgr!;
  const screen = add('first');
  envMgr.enter(OtherEnv);
  const other = SceneMgr.inst.activeEnv!;
  // Higher orders come first, equal ones as they were listed.
  expect(since().filter((line) => line.endsWith('init'))).toEqual([
    'Early init',
    'First init',
    'Second init',
  ]);
  other.addEntityToStageSync(Part);
  expect(since()).toEqual(['Early Part', 'First Part', 'Second Part']);
  other.systemMgr.setSystemActive(First, false);
  await clock.pass(17);
  expect(since()).toEqual(['Early update', 'Second update']);

  await other.removeEntity(screen);
  expect([screen.destroyed, warnings.mock.calls]).toEqual([false, [['Part 不属于该环境，移除失败']]]);
  envMgr.enter(OtherEnv);
  expect([since(), SceneMgr.inst.activeEnv]).toEqual([[], other]);
  envMgr.exit(OtherEnv);
  await clock.pass(17);
  expect([since(), SceneMgr.inst.activeEnv, screen.active]).toEqual([[], world.env, true]);
});
