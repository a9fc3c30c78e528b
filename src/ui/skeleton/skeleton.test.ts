import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ActionType } from '../../battle/engine/defs/DuelEnums';
import { DuelDataMgr } from '../../battle/engine/defs/DuelDataMgr';
import {
  clock,
  Color,
  type SceneNode,
  Skeleton,
  SkeletonData,
  type SkeletonJson,
  Sprite,
  SpriteFrame,
  Texture,
} from '../../engine';
import { box } from '../../engine/testing';
import { getUINode } from '../../framework/common/uiNodes';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { freshScreens, type TestWorld } from '../../framework/ecs/testing';
import { managers } from '../../framework/managers';
import { ConfigEnum } from '../../base/ConfigEnum';
import { LOG, LogLevel } from '../../base/LOG';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import { SkeletonAutoPlayAction } from './SkeletonAutoPlayAction';
import { SkeletonComponent } from './SkeletonComponent';
import { SkeletonHelper } from './SkeletonHelper';
import { SkeletonEventType, type SkeletonParam, SkeletonType, SkeletonView } from './SkeletonView';

@regClassNameSign('TestHost')
class Host extends Entity {
  override customNode(): SceneNode {
    return getUINode('host');
  }
}

const ACTS = ['stand', 'stand_2', 'run', 'hit', 'attack_1', 'skill', 'injured_1', 'purchase', 'idle'];

/** A figure whose actions take one second each, with signs of two weapons. */
function makeData(): SkeletonData {
  const picture = { width: 10, height: 10 };
  const json: SkeletonJson = {
    bones: [{ name: 'root' }],
    slots: ['sword1', 'bow1'].map((name) => ({ name, bone: 'root', attachment: name })),
    skins: [
      { name: 'default', attachments: { sword1: { sword1: picture }, bow1: { bow1: picture } } },
      { name: 'skin01', attachments: {} },
      { name: 'skin02', attachments: {} },
    ],
    animations: Object.fromEntries(ACTS.map((act) => [act, { events: [{ time: 1, name: 'end' }] }])),
  };
  return new SkeletonData(json, {});
}

const row = (picId: number) => ({
  picId,
  sxSkeletonName: '',
  unitScaleUi: 100,
  skeletonName: [`hero_${picId}`, 'other'],
  unitScale: [80, 50],
  width: 100,
  height: 100,
  imageOffsetX: 5,
  imageOffsetY: 10,
  shenqitx: ['sword', '', 'bow', 'none'],
  buff_offsetX: 0,
  buff_offsetY: 0,
  fxScale: 1,
});
const TABLES: Record<string, [key: number, row: object][]> = {
  [Ref.TOOL_SKELETON]: [[3, { sxSkeletonName: 'drum', unitScale: [50], width: 30, height: 40 }]],
  [Ref.Pet_Skeleton]: [[4, { skeletonName: 'cat', unitScale: [120] }]],
  [Ref.Hero]: [[9, { starModel: 1, starModel2: 2 }]],
  [Ref.Config]: [[ConfigEnum.HeroClassByStar, { parm: [50] }]],
};

let world: TestWorld;
let host: Host;
const loaded = new Map<string, SkeletonData | SpriteFrame>();
const errors: string[] = [];

beforeEach(async () => {
  world = await freshScreens();
  loaded.clear();
  errors.length = 0;
  LOG.init(LogLevel.Error);
  vi.spyOn(console, 'error').mockImplementation((...text) => void errors.push(text.join(' ')));
  vi.spyOn(RefDataMgr.inst, 'getRefDic').mockImplementation((table: string) => new Map(TABLES[table]));
  DuelDataMgr.HeroSkeletonRef = new Map([1, 2].map((id) => [id, row(id)]));
  const get = (path: string, type: unknown) => {
    if (path.includes('lost')) return null;
    const make = () => (type === SpriteFrame ? new SpriteFrame(new Texture(null, 200, 100)) : makeData());
    if (!loaded.has(path)) loaded.set(path, make());
    return loaded.get(path) as never;
  };
  managers.LoadMgr = { inst: { load: async () => null, get } };
  managers.LoadUser.LOAD_TO_USER = async (owner, path, type) => {
    await clock.sleep(world.loads.duration(path) ?? 0);
    return owner!.loadInterruptSign ? null : get(path, type);
  };
  host = (await opened(world.env.addEntityToStage(Host)))!;
});
afterEach(() => void vi.restoreAllMocks());

async function opened<T>(opening: Promise<T>): Promise<T> {
  await clock.pass(100);
  return opening;
}

const show = async (param: SkeletonParam): Promise<SkeletonView> =>
  (await opened(world.env.addEntityToParent(SkeletonView, param, host)))!;
const skeletonOf = (view: SkeletonView): Skeleton =>
  view.getSkelView().find('skelNode')!.getComponent(Skeleton)!;
const acts = (view: SkeletonView): string | null => skeletonOf(view).animationOn();

test.each([
  ['a hero', { heroId: 1 }, 'assets/abdesigns/spine/hero_1', 0.8],
  ['a tool', { heroId: 3, skeType: SkeletonType.Tool }, 'assets/abdesigns/ui/sanxiaoSkeleton/drum', 0.5],
  ['a pet', { heroId: 4, skeType: SkeletonType.pet }, 'assets/abdesigns/spine/cat', 1.2],
])('%s appears standing, in its size', async (_, param, path, scale) => {
  const view = await show(param);
  expect(skeletonOf(view).data).toBe(loaded.get(path));
  expect([view.getScale().x, skeletonOf(view).skin, acts(view)]).toEqual([scale, 'skin01', 'stand']);
  expect(acts(await show({ ...param, isStopStand: true }))).toBeNull();
});

@regClassNameSign('TestCover')
class Cover extends Host {}

test.each([false, true])(
  'a new figure keeps the scale, place and action that its owner sets, covered: %s',
  async (isCovered) => {
    const cover = isCovered ? await opened(world.env.addEntityToStage(Cover)) : null;
    const view = (await opened(
      world.env.addEntityToParent(SkeletonView, { heroId: 1 }, host).then((figure) => {
        figure!.setScale(2, 2);
        figure!.node.setPosition(5, 0);
        figure!.setAnimation(0, 'run', true);
        figure!.updateHeroWeapon(true);
        return figure;
      }),
    ))!;
    expect(host.active).toBe(!isCovered);
    cover?.dispose();
    await clock.pass(100);
    const weapon = view.getSlotByName('sword1')!.attachment?.name;
    expect([view.getScale().x, view.node.x, acts(view), weapon]).toEqual([2, 5, 'run', 'sword1']);
  },
);

test('SkeletonView is empty for an id without a row', async () => {
  const view = await show({ heroId: 77 });
  view.setAnimation(0, 'run', true);
  view.updateHeroWeapon(true);
  expect([acts(view), errors]).toEqual([null, []]);
});

test.each([
  ['an attack blocks what ranks no higher', 'attack_1', ['hit', 'attack_1'], 'attack_1'],
  ['what ranks higher takes over', 'attack_1', ['skill'], 'skill'],
  ['running blocks nothing', 'run', ['stand'], 'stand'],
  ['what has no rank is not played', 'stand', ['purchase'], 'stand'],
  ['what the figure lacks is not played', 'stand', ['fly'], 'stand'],
])('SkeletonView plays actions by their rank: %s', async (_, first, then, playing) => {
  const view = await show({ heroId: 1, func: () => {} });
  view.enforceSetAnimation(0, first, false);
  for (const act of then) view.setAnimation(0, act, false);
  expect(acts(view)).toBe(playing);
  expect(errors).toEqual(then[0] === 'fly' ? ['骨骼警告:hero_1 Skelname:fly'] : []);
});

test('the end of an attack lets other actions play, and the owner hears of all events', async () => {
  const heard: string[] = [];
  const func: SkeletonParam['func'] = ([type, { name }]) => heard.push(`${SkeletonEventType[type]} ${name}`);
  const view = await show({ heroId: 1, func });
  heard.length = 0;
  view.setAnimation(0, 'attack_1', false);
  await clock.pass(1100);
  view.setAnimation(0, 'hit', false);
  expect(heard).toEqual([
    'end stand',
    'start attack_1',
    'event attack_1',
    'complete attack_1',
    'end attack_1',
    'start hit',
  ]);
  // An action without a rank blocks all others until it ends.
  view.enforceSetAnimation(0, 'purchase', false);
  view.setAnimation(0, 'skill', false);
  expect(acts(view)).toBe('purchase');
  await clock.pass(1100);
  view.setAnimation(0, 'skill', false);
  expect(acts(view)).toBe('skill');
});

test('SkeletonView does not restart a running loop or a hurt hero', async () => {
  const view = await show({ heroId: 1 });
  const begin = vi.spyOn(skeletonOf(view), 'setAnimation');
  view.setAnimation(0, 'stand', true);
  view.setAnimation(0, 'injured_1', true);
  view.setAnimation(0, 'injured_1', false);
  expect(begin.mock.calls).toEqual([[0, 'injured_1', true]]);
  view.setSkin('skin02');
  view.setSkin('lost');
  view.setAnimation(0, 'stand', true);
  expect(acts(view)).toBe('stand_2');
});

test('updateHeroWeapon gives each weapon its own signs back', async () => {
  const view = await show({ heroId: 1 });
  const signs = () => ['sword1', 'bow1'].map((name) => view.getSlotByName(name)!.attachment?.name);
  expect(signs()).toEqual([undefined, undefined]);
  view.updateHeroWeapon(false);
  view.updateHeroWeapon(true);
  expect(signs()).toEqual(['sword1', 'bow1']);
});

test('setTurnAround turns a figure when its scale is set next', async () => {
  const view = await show({ heroId: 1 });
  view.setTurnAround(-1);
  expect(view.getScale().x).toBe(0.8);
  view.setScale(1, 1);
  expect([view.getScale().x, view.getScale().y]).toEqual([-1, 1]);
});

test('a still picture stands in for a hero until his figure is added', async () => {
  const view = await show({ heroId: 1, isStaticImage: true });
  const picture = view.getSkelView().find('spriteNode')!;
  expect([picture.width, picture.anchorX, picture.anchorY]).toEqual([200, 0.525, 0.1]);
  view.setColor(Color.BLACK);
  expect(picture.getComponent(Sprite)!.color).toBe(Color.BLACK);
  view.setAnimation(0, 'run', true);

  world.loads.duration = () => 50;
  const adding = view.afterAddSkel();
  await clock.pass(20);
  expect(picture.getComponent(Sprite)).not.toBeNull();
  await opened(adding);
  expect([view.getIsStaticImage(), picture.getComponent(Sprite), acts(view)]).toEqual([false, null, 'stand']);
});

test('a SkeletonView closed while its figure loads stays closed', async () => {
  const view = await show({ heroId: 1, isStaticImage: true });
  world.loads.duration = () => 500;
  const adding = view.afterAddSkel();
  view.disposeImmediately();
  await clock.pass(1000);
  await adding;
  view.setAnimation(0, 'run', true);
  view.setColor(Color.BLACK);
  expect(errors).toEqual([]);
});

function component(): SkeletonComponent {
  const node = box(world.scene, 'figure');
  node.addComponent(Skeleton);
  return node.addComponent(SkeletonComponent);
}

test('SkeletonComponent shows the hero that was requested last', async () => {
  const figure = component();
  world.loads.duration = (path) => (path.endsWith('hero_1') ? 500 : 50);
  void figure.createSkel(1);
  void figure.createSkel(2);
  await clock.pass(1000);
  const skeleton = figure.node.getComponent(Skeleton)!;
  expect([figure.skelName, skeleton.data]).toEqual(['hero_2', loaded.get('assets/abdesigns/spine/hero_2')]);
  expect([figure.getScale().x, skeleton.animationOn()]).toEqual([0.8, 'stand']);

  figure.setScale(2, 2);
  figure.setDefaultAnimationName('run');
  await opened(figure.createSkelByName('cat'));
  expect([figure.getScale().x, skeleton.animationOn()]).toEqual([2, 'run']);
  await opened(figure.createSkel(77));
  expect([skeleton.data, figure.setAnimation(0, 'run', true), errors]).toEqual([null, null, []]);
});

test('SkeletonComponent keeps the weapon signs of a hero who is shown again', async () => {
  const figure = component();
  for (let i = 0; i < 2; i++) await opened(figure.createSkel(1));
  const sign = () => figure.getSlotByName('sword1')!.attachment?.name;
  expect(sign()).toBeUndefined();
  figure.updateHeroWeapon(true);
  expect(sign()).toBe('sword1');
});

test('SkeletonComponent reports the end of each action', async () => {
  const figure = component();
  await opened(figure.createSkel(4, SkeletonType.pet));
  const ends: string[] = [];
  figure.setCompleteListener(({ name }) => ends.push(name));
  expect(figure.setAnimation(0, 'run', true)?.name).toBe('run');
  expect(figure.setAnimation(0, 'run', true)).toBeNull();
  figure.setAnimation(0, 'fly', true);
  await clock.pass(2100);
  figure.clearCompleteListener();
  await clock.pass(2000);
  expect([ends, errors]).toEqual([['run', 'run'], ['骨骼报错:cat Skelname:fly']]);
});

test('SkeletonAutoPlayAction repeats its list of actions, without those that the figure lacks', async () => {
  const node = box(world.scene, 'figure');
  const skeleton = node.addComponent(Skeleton);
  skeleton.data = makeData();
  const begun: string[] = [];
  skeleton.events.on('start', ({ name }) => begun.push(name));
  const { attack_1, hurtfly, idle } = ActionType;
  node.addComponent(SkeletonAutoPlayAction).actionList = [attack_1, hurtfly, idle];
  await clock.pass(4500);
  expect(begun).toEqual(['attack_1', 'idle', 'attack_1', 'idle', 'attack_1']);
});

test.each([
  [9, 40, 1],
  [9, 50, 2],
  [8, 50, 0],
])('hero %i with %i tenths of a star looks like figure %i', (hero, star, figure) => {
  expect(SkeletonHelper.inst.getHeroSkel(hero, star)).toBe(figure);
});
