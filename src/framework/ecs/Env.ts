import type { Camera, SceneNode } from '../../engine';
import { getCtorClassNameSign, getObjectClassNameSign } from './classSigns';
import { EcsEvent } from './EcsEvent';
import type { EnvEvents } from './EcsEventId';
import { ECS_LOG, ECS_WARN, whereOf } from './ecsLog';
import type { Entity, EntityClass } from './Entity';
import { EntityActivation } from './EntityActivation';
import { EntityHooks } from './EntityHooks';
import { EntityMgr } from './EntityMgr';
import type { EntitySettings } from './entitySettings';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import { LifeCycle } from './LifeCycle';
import { type SystemClass, SystemMgr } from './SystemMgr';

type MaybeEntity = Entity | null | undefined;

/** An environment: its screens, and the systems that serve them. Open, find and close screens here. */
export abstract class Env extends LifeCycle {
  readonly csSign = getObjectClassNameSign(this);
  readonly entityMgr: EntityMgr;
  readonly systemMgr: SystemMgr;
  /** Set by the constructor of the derived class. Entries that are not classes are skipped. */
  protected sysCtors: (SystemClass | false | null | undefined)[] = [];

  constructor(readonly sceneName: string) {
    super();
    this.entityMgr = new EntityMgr(sceneName, this.csSign);
    this.systemMgr = new SystemMgr(sceneName, this.csSign);
  }

  /** The name of this environment, which its entities and systems carry, too. */
  get envName(): string {
    return this.csSign;
  }

  get uiCam(): Camera | null {
    return this.entityMgr.uiCam;
  }

  override onInit(): void {
    ECS_LOG(`${whereOf(this)}onInit`);
    for (const type of this.sysCtors) if (type) this.systemMgr.addSystem(type);
    this.listen();
    this.systemMgr.onInit();
    this.entityMgr.onInit();
  }

  override onEnable(): void {
    this.systemMgr.setActive(true);
    this.entityMgr.setActive(true);
  }

  override onDisable(): void {
    this.systemMgr.setActive(false);
    this.entityMgr.setActive(false);
  }

  override onDestroy(): void {
    ECS_LOG(`${whereOf(this)}onDestroy`);
    this.systemMgr.onDestroy();
    this.entityMgr.onDestroy();
    EcsEvent.inst.offTargetEnv(this.sceneName, this.csSign, this);
  }

  update(dt: number): void {
    if (this.systemMgr.active) this.systemMgr.update(dt);
  }

  lateUpdate(dt: number): void {
    if (this.systemMgr.active) this.systemMgr.lateUpdate(dt);
  }

  /**
   * Opens a screen, or brings the open one to the front. Returns null when it
   * could not be loaded, was closed meanwhile or is already being opened.
   */
  addEntityToStage<E extends Entity>(
    type: EntityClass<E>,
    param?: E['param'] | null,
    stage?: string | null,
    layer?: string | null,
    loadingType?: number | null,
    setting?: EntitySettings | null,
  ): Promise<E | null> {
    const [stageName, layerName] = placeOf(stage, layer);
    return this.entityMgr.addToStage(type, param, stageName, layerName, loadingType, setting);
  }

  /** Opens a screen at once. Returns null unless everything that it needs is already loaded. */
  addEntityToStageSync<E extends Entity>(
    type: EntityClass<E>,
    param?: E['param'] | null,
    stage?: string | null,
    layer?: string | null,
    setting?: EntitySettings | null,
  ): E | null {
    return this.entityMgr.addToStageSync(type, param, ...placeOf(stage, layer), setting);
  }

  /**
   * Opens a part of a screen, which closes with it. `viewParent` is
   * the node above it; the default is the parent's node.
   */
  addEntityToParent<E extends Entity>(
    type: EntityClass<E>,
    param: E['param'] | null | undefined,
    parent: MaybeEntity,
    viewParent?: SceneNode | null,
    loadingType?: number | null,
    setting?: EntitySettings | null,
  ): Promise<E | null> {
    return this.entityMgr.addToParent(type, param, parent, viewParent, loadingType, setting);
  }

  addEntityToParentSync<E extends Entity>(
    type: EntityClass<E>,
    param: E['param'] | null | undefined,
    parent: MaybeEntity,
    viewParent?: SceneNode | null,
    setting?: EntitySettings | null,
  ): E | null {
    return this.entityMgr.addToParentSync(type, param, parent, viewParent, setting);
  }

  setEntityParent(entity: Entity, parent: Entity, viewParent?: SceneNode | null, keepWorld?: boolean): void {
    this.entityMgr.setEntityParent(entity, parent, viewParent, keepWorld);
  }

  getEntityFromStage<E extends Entity>(type: EntityClass<E>, stage: string, layer: string): E | null {
    return this.entityMgr.getEntityByNameFromStage(stage, layer, getCtorClassNameSign(type)) as E | null;
  }

  /** Closes an entity. Resolves when its closing tween and those of all entities below it have ended. */
  async removeEntity(entity: MaybeEntity): Promise<void> {
    if (this.mayRemove(entity)) await this.entityMgr.remove(entity);
  }

  removeImmediatelyEntity(entity: MaybeEntity): void {
    if (this.mayRemove(entity)) this.entityMgr.removeImmediately(entity);
  }

  removeEntityByNodeNameFromStage(stage: string, layer: string, nodeName: string): void {
    this.removeFound(this.entityMgr.getEntityByNodeNameFromStage(stage, layer, nodeName));
  }

  removeEntityByNameFromStage(stage: string, layer: string, sign: string): void {
    this.removeFound(this.entityMgr.getEntityByNameFromStage(stage, layer, sign));
  }

  removeEntityByNameFromParent(parent: MaybeEntity, sign: string): void {
    if (parent && this.owns(parent)) this.removeFound(this.entityMgr.getEntityByNameFromParent(parent, sign));
    else ECS_WARN(`父亲节点 ${parent?.csSign} 不属于该环境，移除失败`);
  }

  private removeFound(entity: Entity | null): void {
    if (entity !== null) void this.removeEntity(entity);
  }

  private owns(entity: Entity): boolean {
    return entity.sceneName === this.sceneName && entity.envName === this.csSign;
  }

  private mayRemove(entity: MaybeEntity): entity is Entity {
    if (IS_ENTITY_NULL_OR_DESTROY(entity)) {
      ECS_WARN(`${(entity as MaybeEntity)?.csSign} 实体已被摧毁，移除失败`);
      return false;
    }
    if (!this.owns(entity)) ECS_WARN(`${entity.csSign} 不属于该环境，移除失败`);
    return this.owns(entity);
  }

  /** Handles the events of the entity manager and of the entities themselves. */
  private listen(): void {
    const hooks = new EntityHooks(this.systemMgr);
    const activation = new EntityActivation(hooks);
    const { entityMgr } = this;
    this.on('OnEntityLoadBefore', (entity) => hooks.loadBefore(entity));
    this.on('OnEntityShowBefore', (entity) => hooks.showBefore(entity));
    this.on('OnEntityInit', (entity) => hooks.init(entity));
    this.on('OnEntityAciveChange', (entity, on) => activation.change(entity, on));
    this.on('OnEntityDestroyBefore', (entity) => hooks.destroyBefore(entity));
    this.on('OnEntityDestroy', (entity) => hooks.destroy(entity));
    this.on('AddEntityWaitTask', (entity, key, task) => entityMgr.addWaitTask(entity, key, task));
    this.on('EasyWeakSetEntityActive', (entity) => activation.enableOrDisable(entity));
    this.on('WeakSetEntityActive', (entity, on) => activation.follow(entity, on));
    this.on('WeakSetEntityAndChildrenActive', (entity, on) => activation.followWithChildren(entity, on));
    this.on('SetEntityParent', (...args) => entityMgr.setEntityParent(...args));
    this.on('DisposeEntity', (entity) => this.removeEntity(entity));
    this.on('DisposeImmediatelyEntity', (entity) => this.removeImmediatelyEntity(entity));
  }

  private on<K extends keyof EnvEvents>(name: K, call: (...args: EnvEvents[K]) => unknown): void {
    EcsEvent.inst.onEnv(this.sceneName, this.csSign, name, call, this);
  }
}

const placeOf = (stage?: string | null, layer?: string | null): [string, string] => [
  stage ?? 'ST_Canvas',
  layer ?? 'ST_Default',
];
