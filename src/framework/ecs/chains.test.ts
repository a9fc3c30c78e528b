import { beforeEach, expect, test } from 'vitest';
import { clock } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { managers } from '../managers';
import { BindSys } from './Bind';
import { BindSyser } from './BindSyser';
import { regClassNameSign } from './classSigns';
import { Entity } from './Entity';
import { regInterfaceSign } from './interfaceSigns';
import { freshScreens, type TestWorld } from './testing';

/** Town > Guild > [Hall, War > [Map, Log], FundEntrance]; the guild has tabs, and so has its war. */
const [TOWN, GUILD, HALL, WAR, MAP, LOG_TAB] = [90001, 90002, 90003, 90004, 90005, 90006];
const PARENTS = new Map([
  [GUILD, TOWN],
  [HALL, GUILD],
  [WAR, GUILD],
  [SysDefine.FundEntrance, GUILD],
  [MAP, WAR],
  [LOG_TAB, WAR],
]);
const chainOf = (id: number | undefined): number[] => (id ? [...chainOf(PARENTS.get(id)), id] : []);

let world: TestWorld;
let closed: Set<number>;

class Screen extends Entity {
  static override genDefaultParam = (sysId?: number): unknown => `default ${sysId}`;
  override prefabPath = 'screen';
  override isOcclusion = false;
}
@regClassNameSign('Town')
@BindSys(TOWN)
class Town extends Screen {}
@regClassNameSign('Tab')
class Tab extends Screen {
  override isUnique = false;
}

@regInterfaceSign('IS_ISysIdTabEntity')
class Host extends Screen {
  childSysIds?: number[];
  async switchTabBySysId(sysId: number, param: unknown): Promise<Entity | null> {
    return world.env.addEntityToParent(sysId === WAR ? War : Tab, `${sysId}: ${param}`, this);
  }
}
@regClassNameSign('Guild')
@BindSys(GUILD, [HALL, WAR])
class Guild extends Host {}
@regClassNameSign('War')
class War extends Host {
  getDefaultSwitchSysId = (): number => LOG_TAB;
}

beforeEach(async () => {
  world = await freshScreens();
  world.loads.prefab('screen', {});
  closed = new Set([SysDefine.S43, SysDefine.S44, SysDefine.S73, SysDefine.S81]);
  managers.SystemOpen = { checkSysOpen: (sysId) => !closed.has(sysId) };
  const getChildSysIds = (sysId: number) => [...PARENTS.keys()].filter((id) => PARENTS.get(id) === sysId);
  managers.ViewTreeMgr = { inst: { sysIdTree: { getSysIdParents: chainOf, getChildSysIds } } };
});

async function open(sysId: number, param?: unknown, from?: Entity): Promise<Entity | null> {
  const syser = new BindSyser();
  const setting = { maskOpen: true };
  const opening = from
    ? syser.dispatchFrom(from, sysId, param, null, null, setting)
    : syser.dispatch(sysId, param, null, null, setting);
  await clock.pass(500);
  return opening;
}

const describeScreens = (entity: Entity | null | undefined): string[] =>
  entity?.parent?.parent ? [...describeScreens(entity.parent), `${entity.csSign} ${entity.param}`] : [];

test.each<[what: string, sysId: number, param: unknown, shut: number[], gives: string[]]>([
  ['a screen', TOWN, 'new', [], ['Town new']],
  ['a host with its first tab', GUILD, null, [], [`Guild default ${GUILD}`, `Tab ${HALL}: default ${HALL}`]],
  ['a tab of a tab', MAP, 7, [], ['Guild 7', `War ${WAR}: 7`, `Tab ${MAP}: 7`]],
  ['the tab that a host prefers', WAR, 7, [], ['Guild 7', `War ${WAR}: 7`, `Tab ${LOG_TAB}: 7`]],
  ['the first tab that is open', GUILD, 7, [HALL], ['Guild 7', `War ${WAR}: 7`, `Tab ${LOG_TAB}: 7`]],
  ['as far as the way is open', MAP, 7, [WAR], ['Guild 7']],
  ['a host without tabs', GUILD, 7, [HALL, WAR], ['Guild 7']],
  ['nothing', MAP, 7, [TOWN], []],
])('a system id opens %s', async (_, sysId, param, shut, gives) => {
  for (const id of shut) closed.add(id);
  const last = await open(sysId, param);
  expect(describeScreens(last)).toEqual(gives);
  // Settings are for the last screen alone.
  const town = world.env.getEntityFromStage(Town, 'ST_Canvas', 'ST_Default');
  expect(Boolean(town?.maskColor)).toBe(sysId === TOWN);
});

test('dispatchFrom opens a tab in the screen that is already open', async () => {
  const guild = (await open(GUILD))!.parent as Guild;
  expect([guild.csSign, guild.childSysIds]).toEqual(['Guild', [HALL, WAR]]);
  world.env.removeEntityByNameFromStage('ST_Canvas', 'ST_Default', 'Town');
  await clock.pass(50);
  const tab = await open(HALL, 2, guild);
  expect([tab?.parent, tab?.param]).toEqual([guild, `${HALL}: 2`]);
  expect(world.env.getEntityFromStage(Town, 'ST_Canvas', 'ST_Default')).toBeNull();
  closed.add(GUILD);
  expect(await open(HALL, 3, guild)).toBeNull();
});
