import { clock, Component, component, Prefab, type Scene as EngineScene } from '../../engine';
import { freshScene } from '../../engine/testing';
import '../../ui/systems/OcclusionSystem';
import { type LoadOwner, managers } from '../managers';
import { BindIder } from './BindIder';
import { regClassNameSign } from './classSigns';
import { DefaultEnv } from './DefaultEnv';
import type { Env } from './Env';
import type { EntitySettings } from './entitySettings';
import { Scene } from './Scene';
import { SceneMgr } from './SceneMgr';
import { SingletonMgr } from './SingletonMgr';

declare global {
  interface Components {
    TestDrive: TestDrive;
  }
}

/** Updates the active scene each frame, as the game does. */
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

/** Simulated loads, which end when and how the test says. Counts the references that are held. */
export class TestLoads {
  readonly held = new Map<string, number>();
  /** Duration of a load in milliseconds; null for a load that fails. */
  duration: (path: string) => number | null = () => 0;
  readonly prefabs = new Map<string, Prefab>();
  private holds = new WeakMap<LoadOwner, string[]>();

  get total(): number {
    return [...this.held.values()].reduce((sum, count) => sum + count, 0);
  }

  /** Makes a screen's prefab and returns its path. */
  prefab(path: string, settings?: EntitySettings, view = 'EntityView'): string {
    const parts = settings ? [view, {}, 'EntitySettingComp', { ...settings }] : [view, {}];
    this.prefabs.set(path, new Prefab([[0, { name: path, size: [100, 100] }, ...parts]]));
    return path;
  }

  hold(owner: LoadOwner, path: string): void {
    this.held.set(path, (this.held.get(path) ?? 0) + 1);
    this.holds.set(owner, [...(this.holds.get(owner) ?? []), path]);
  }

  release(owner: LoadOwner): void {
    for (const path of this.holds.get(owner) ?? []) this.held.set(path, this.held.get(path)! - 1);
    this.holds.delete(owner);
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

/** Starts a new scene with the game's environment and a clock that the test advances. Ends what ran before. */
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
  const bindTarget = (target: object) => bindIder.activeBind(target);
  managers.GameMgr = { inst: { bindIder, bindTarget } } as typeof managers.GameMgr;
  managers.LoadMgr = {
    inst: { load: async () => null, get: (path: string) => loads.prefabs.get(path) as never },
  };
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
      if (!owner) return null;
      const isLoaded = await loads.load(owner, path);
      if (owner.loadInterruptSign) loads.release(owner);
      return isLoaded && !owner.loadInterruptSign ? ((loads.prefabs.get(path) ?? null) as never) : null;
    },
    UNLOADUSER: (owner) => loads.release(owner),
  };
  SceneMgr.inst.setLaunchScene(TestScene, scene);
  const env = SceneMgr.inst.activeEnv!;
  scene.addComponent(TestDrive);
  return { scene, env, loads, bindIder };
}
