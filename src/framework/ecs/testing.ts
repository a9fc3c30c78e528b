import { clock, Component, component, Prefab, type Scene as EngineScene } from '../../engine';
import { freshScene } from '../../engine/testing';
import { type LoadOwner, managers } from '../managers';
import { BindIder } from './BindIder';
import { regClassNameSign } from './classSigns';
import { DefaultEnv } from './DefaultEnv';
import type { Entity } from './Entity';
import type { Env } from './Env';
import type { EntitySettings } from './entitySettings';
import { BUBBLE_ENTITY } from './entityWalks';
import { EcsEvent } from './EcsEvent';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import { Scene } from './Scene';
import { SceneMgr } from './SceneMgr';
import { SingletonMgr } from './SingletonMgr';
import { System } from './System';
import { regSystem } from './systemClasses';
import { SystemOrder } from './SystemOrder';

declare global {
  interface Components {
    TestDrive: TestDrive;
  }
}

/** Passes the frames on, as the game's start does. */
@component('TestDrive')
class TestDrive extends Component {
  override update(dt: number): void {
    SceneMgr.inst.activeScene?.update(dt);
  }

  override lateUpdate(dt: number): void {
    SceneMgr.inst.activeScene?.lateUpdate(dt);
  }
}

@regClassNameSign('TestScene')
class TestScene extends Scene {
  readonly name = 'test';

  override onInit(): void {
    super.onInit();
    this.envMgr!.setDefaultEnv(DefaultEnv);
  }
}

/** Hides what lies below an occluding screen. */
@regSystem('OcclusionSystem')
export class TestOcclusion extends System {
  override order = SystemOrder.Occlusion;
  #applied = new Set<Entity>();

  filter(entity: Entity): boolean {
    return entity.isOcclusion;
  }

  override onEnable(): void {
    const { sceneName, envName } = this;
    EcsEvent.inst.onSys(sceneName, envName, 'AddEntityOcclusion', this.#add, this);
    EcsEvent.inst.onSys(sceneName, envName, 'RemoveEntityOcclusion', this.#remove, this);
    EcsEvent.inst.onSys(sceneName, envName, 'SetEntityOcclusionFactor', this.#setFactor, this);
  }

  override onDisable(): void {
    EcsEvent.inst.offTargetSys(this.sceneName, this.envName, this);
  }

  override async onEntityEnter(entity: Entity): Promise<void> {
    await clock.sleep(17);
    if (!IS_ENTITY_NULL_OR_DESTROY(entity)) this.#add(entity);
  }

  override onEntityDestroyBefore(entity: Entity): void {
    this.#remove(entity);
  }

  #add(entity: Entity): void {
    if (entity.isOcclusion && !this.#applied.has(entity)) this.#cover(entity, 1);
    if (entity.isOcclusion) this.#applied.add(entity);
  }

  #remove(entity: Entity): void {
    if (this.#applied.delete(entity)) this.#cover(entity, -1);
  }

  #cover(entity: Entity, by: number): void {
    const below: Entity[] = [];
    BUBBLE_ENTITY(entity, (other) => below.push(other));
    for (const other of below) shift(other, by);
    for (const other of below) apply(other);
  }

  #setFactor(entity: Entity, factor: number): void {
    if (factor === entity.occlusionFactor) return;
    shift(entity, factor - entity.occlusionFactor);
    apply(entity);
  }
}

function shift(entity: Entity, by: number): void {
  entity.occlusionFactor += by;
  for (const child of entity.children ?? []) shift(child, by);
}

function apply(entity: Entity): void {
  const { sceneName, envName, occlusionFactor: factor } = entity;
  if (factor < 2) EcsEvent.inst.emitEnv(sceneName, envName, 'WeakSetEntityActive', [entity, factor === 0]);
  for (const child of entity.children ?? []) apply(child);
}

/** Loads that end when and how the test says, and the references that are held. */
export class TestLoads {
  readonly held = new Map<string, number>();
  /** Milliseconds, or `null` for a load that fails. */
  duration: (path: string) => number | null = () => 0;
  readonly prefabs = new Map<string, Prefab>();
  #holds = new WeakMap<LoadOwner, string[]>();

  get total(): number {
    return [...this.held.values()].reduce((sum, count) => sum + count, 0);
  }

  /** Makes a screen's prefab; gives its path. */
  prefab(path: string, settings?: EntitySettings, view = 'EntityView'): string {
    const parts = settings ? [view, {}, 'EntitySettingComp', { ...settings }] : [view, {}];
    this.prefabs.set(path, new Prefab([[0, { name: path, size: [100, 100] }, ...parts]]));
    return path;
  }

  hold(owner: LoadOwner, path: string): void {
    this.held.set(path, (this.held.get(path) ?? 0) + 1);
    this.#holds.set(owner, [...(this.#holds.get(owner) ?? []), path]);
  }

  release(owner: LoadOwner): void {
    for (const path of this.#holds.get(owner) ?? []) this.held.set(path, this.held.get(path)! - 1);
    this.#holds.delete(owner);
  }

  async load(owner: LoadOwner, path: string): Promise<boolean> {
    const ms = this.duration(path);
    if (ms !== null && ms > 0) await clock.sleep(ms);
    if (ms !== null) this.hold(owner, path);
    return ms !== null;
  }
}

export interface TestWorld {
  scene: EngineScene;
  env: Env;
  loads: TestLoads;
  bindIder: BindIder;
}

/** A scene with the game's environment on a stepped clock, and nothing left of what ran before. */
export async function freshScreens(): Promise<TestWorld> {
  SingletonMgr.destoryAllSingle();
  const scene = await freshScene();
  const loads = new TestLoads();
  const bindIder = new BindIder();
  managers.Switch = {
    isReCharge: true,
    btnVibrateSw: false,
    occlusion: true,
    screenShot: true,
    dynamicAtlas: false,
    isOpenEntityAnim: true,
    isCloseEntityAnim: true,
  };
  managers.WindowMgr = { viewPortWidth: 720, viewPortHeight: 1280 };
  managers.GameMgr = { inst: { bindIder, bindTarget: (target) => bindIder.activeBind(target) } };
  managers.LoadMgr = { inst: { load: async () => null, get: (path) => loads.prefabs.get(path) as never } };
  managers.LoadUser = {
    IS_LOADUSER_INTERRUPT: (owner) => owner?.loadInterruptSign ?? true,
    ADD_ASSET_TO_USER: (owner, path, type) => void (owner.resInfoArr ??= []).push({ path, type }),
    LOADUSER: async (owner) => {
      const results = await Promise.all((owner.resInfoArr ?? []).map(({ path }) => loads.load(owner, path)));
      return results.every(Boolean);
    },
    LOADSYNCUSER: (owner) => {
      const paths = (owner.resInfoArr ?? []).map(({ path }) => path);
      if (paths.some((path) => !loads.held.get(path))) return false;
      for (const path of paths) loads.hold(owner, path);
      return true;
    },
    LOAD_TO_USER: async (owner, path) => {
      await loads.load(owner, path);
      if (owner.loadInterruptSign) loads.release(owner);
      return null;
    },
    UNLOADUSER: (owner) => loads.release(owner),
  };
  SceneMgr.inst.setLaunchScene(TestScene, scene);
  const env = SceneMgr.inst.activeEnv!;
  scene.addComponent(TestDrive);
  return { scene, env, loads, bindIder };
}
