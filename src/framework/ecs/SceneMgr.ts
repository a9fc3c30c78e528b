import type { Scene as EngineScene } from '../../engine';
import { getCtorClassNameSign, getObjectClassNameSign, regClassNameSign } from './classSigns';
import { ECS_ERROR } from './ecsLog';
import type { Entity } from './Entity';
import type { Env } from './Env';
import type { Scene } from './Scene';
import { Singleton } from './Singleton';

export type SceneClass = new () => Scene;

/** The way to all screens: `SceneMgr.inst.activeEnv?.addEntityToStage(ShopEntity, { shopId })`. */
@regClassNameSign('SceneMgr')
export class SceneMgr extends Singleton<SceneMgr>() {
  readonly csSign = getObjectClassNameSign(this);
  private readonly _sceneMap = new Map<string, Scene>();
  /** Entered scenes, the last one on top. Only the top one is updated each frame. */
  private readonly _sceneStack: Scene[] = [];
  private _launchSceneCtor: SceneClass | null = null;
  /** The open entity of each class that allows only one instance. */
  private readonly _uniqueEntityMap = new Map<string, Entity | null>();

  /** The top scene. The first access enters the launch scene. Null before the start and after the end. */
  get activeScene(): Scene | null {
    if (this._sceneStack.length === 0 && this._launchSceneCtor !== null)
      this.enter(this.sceneOf(this._launchSceneCtor));
    return this._sceneStack.at(-1) ?? null;
  }

  get activeEnv(): Env | null {
    return this.activeScene?.envMgr?.activeEnv ?? null;
  }

  get activeSceneCtorName(): string {
    return this.activeScene?.name ?? '';
  }

  /** Sets the scene that is already running. It is entered when `activeScene` is first used. */
  setLaunchScene(type: SceneClass, ccScene: EngineScene): void {
    this._launchSceneCtor = type;
    this.sceneOf(type).setCcScene(ccScene);
  }

  getScene(type: SceneClass | string): Scene | null {
    return this._sceneMap.get(typeof type === 'string' ? type : getCtorClassNameSign(type)) ?? null;
  }

  async preloadScene(type: SceneClass): Promise<true | undefined> {
    if (!this.getScene(type)?.loaded) return this.sceneOf(type).preload();
    ECS_ERROR(`${getCtorClassNameSign(type)}场景已经加载过`);
    return undefined;
  }

  async loadScene(type: SceneClass): Promise<true> {
    return this.sceneOf(type).load();
  }

  async enterScene(type: SceneClass): Promise<void> {
    if (!this.getScene(type)?.loaded) await this.loadScene(type);
    const scene = this.getScene(type);
    if (scene === null) return ECS_ERROR(`${getCtorClassNameSign(type)}场景获取失败`);
    this.enter(scene);
    scene.run();
  }

  async enterAndUnloadOrtherScene(type: SceneClass): Promise<void> {
    await this.enterScene(type);
    while (this._sceneStack.length > 1) exit(this._sceneStack.shift()!);
  }

  getUniqueEntity(sign: string): Entity | null {
    return this._uniqueEntityMap.get(sign) ?? null;
  }

  saveUniqueEntity(entity: Entity): void {
    this._uniqueEntityMap.set(entity.csSign, entity);
  }

  /** Removes the entry of a closed entity, unless a new instance was opened meanwhile. */
  deleteUniqueEntity(entity: Entity): void {
    if (this._uniqueEntityMap.get(entity.csSign) === entity) this._uniqueEntityMap.set(entity.csSign, null);
  }

  override onDestroyInstance(): void {
    this._sceneStack.at(-1)?.envMgr?.dispose();
    this._launchSceneCtor = null;
    while (this._sceneStack.length > 0) exit(this._sceneStack.shift()!);
  }

  private sceneOf(type: SceneClass): Scene {
    const sign = getCtorClassNameSign(type);
    const scene = this._sceneMap.get(sign) ?? new type();
    this._sceneMap.set(sign, scene);
    return scene;
  }

  private enter(scene: Scene): void {
    const at = this._sceneStack.indexOf(scene);
    if (at >= 0) this._sceneStack.splice(at, 1);
    else scene.onInit();
    scene.setActive(true);
    this._sceneStack.push(scene);
  }
}

function exit(scene: Scene): void {
  scene.setActive(false);
  scene.onDestroy();
  scene.unload();
}
