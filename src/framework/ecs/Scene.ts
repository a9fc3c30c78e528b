import { isValid, type Scene as EngineScene, type SceneNode, scenes } from '../../engine';
import { getObjectClassNameSign } from './classSigns';
import { EcsEvent } from './EcsEvent';
import { ECS_ERROR, ECS_LOG, ECS_WARN } from './ecsLog';
import { EnvMgr } from './EnvMgr';
import { LifeCycle } from './LifeCycle';

/** A scene of the 2D layer with the environments that run in it. Derive it and give it the scene's name. */
export abstract class Scene extends LifeCycle {
  abstract readonly name: string;
  readonly csSign = getObjectClassNameSign(this);
  private engineScene: EngineScene | null = null;
  private isLoaded = false;
  private environments: EnvMgr | null = null;

  get ccScene(): EngineScene | null {
    return this.engineScene;
  }

  get loaded(): boolean {
    return this.isLoaded;
  }

  get envMgr(): EnvMgr | null {
    return this.environments;
  }

  override onInit(): void {
    ECS_LOG(`[${this.csSign}] onInit`);
    EcsEvent.inst.onScene(this.csSign, 'AddNodeToScene', this.addNode, this);
    this.environments ??= new EnvMgr(this.csSign);
    this.environments.onInit();
  }

  override onEnable(): void {
    ECS_LOG(`[${this.csSign}] onEnable`);
    this.environments?.setActive(true);
  }

  override onDisable(): void {
    ECS_LOG(`[${this.csSign}] onDisable`);
    this.environments?.setActive(false);
  }

  override onDestroy(): void {
    ECS_LOG(`[${this.csSign}] onDestroy`);
    this.environments?.onDestroy();
    EcsEvent.inst.offTargetScene(this.csSign, this);
  }

  update(dt: number): void {
    if (this.environments?.active) this.environments.update(dt);
  }

  lateUpdate(dt: number): void {
    if (this.environments?.active) this.environments.lateUpdate(dt);
  }

  /** Uses a scene that is already running. */
  setCcScene(scene: EngineScene | null | undefined): void {
    if (!isValid(scene)) return;
    this.engineScene = scene;
    this.isLoaded = true;
  }

  /** Downloads what the scene needs. Entering the scene still loads it. */
  async preload(): Promise<true> {
    await this.orReport('预加载失败', scenes.preload(this.name));
    return true;
  }

  async load(): Promise<true> {
    this.setCcScene(await this.orReport('加载失败', scenes.load(this.name)));
    return true;
  }

  run(): boolean {
    if (this.isLoaded) scenes.run(this.engineScene!);
    else ECS_WARN(`场景未加载 运行失败 ${this.name}`);
    return this.isLoaded;
  }

  unload(): boolean {
    if (!this.isLoaded) {
      ECS_WARN(`场景未加载 卸载失败 ${this.name}`);
      return false;
    }
    this.engineScene!.destroy();
    this.isLoaded = false;
    return true;
  }

  private async orReport<T>(failure: string, work: Promise<T>): Promise<T> {
    try {
      return await work;
    } catch (error) {
      ECS_ERROR(`场景${this.name}${failure} ${String(error)}`);
      throw error;
    }
  }

  private addNode(node: SceneNode): void {
    if (isValid(node)) this.engineScene?.addChild(node);
  }
}
