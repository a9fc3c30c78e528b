import { getObjectClassNameSign } from './classSigns';
import { ECS_LOG, whereOf } from './ecsLog';
import type { Entity } from './Entity';
import { LifeCycle } from './LifeCycle';
import { SystemOrder } from './SystemOrder';

/**
 * Watches the entities of one environment and gives those that its filters choose a behaviour that all screens
 * share. At every stage of an entity's life all systems come before the entity's own hook.
 */
export abstract class System extends LifeCycle {
  readonly csSign = getObjectClassNameSign(this);
  sceneName!: string;
  envName!: string;
  order = SystemOrder.Default;

  /** The entities that `filter` accepted, in the order of their init. */
  protected readonly _entitySet = new Set<Entity>();

  override onInit(): void {
    ECS_LOG(`${whereOf(this)}onInit`);
  }

  override onEnable(): void {
    ECS_LOG(`${whereOf(this)}onEnable`);
  }

  override onDisable(): void {
    ECS_LOG(`${whereOf(this)}onDisable`);
  }

  override onDestroy(): void {
    ECS_LOG(`${whereOf(this)}onDestroy`);
    this._entitySet.clear();
  }

  loadBeforeEntity(entity: Entity): void {
    if (this.loadBeforeFilter(entity)) this.onEntityLoadBefore(entity);
  }

  showBeforeEntity(entity: Entity): void {
    if (this.showBeforeFilter(entity)) this.onEntityShowBefore(entity);
  }

  initEntity(entity: Entity): void {
    if (!this.filter(entity)) return;
    this._entitySet.add(entity);
    this.onEntityInit(entity);
  }

  enableEntity(entity: Entity): void {
    if (this._entitySet.has(entity)) this.onEntityEnable(entity);
  }

  enterEntity(entity: Entity): void {
    if (this._entitySet.has(entity)) this.onEntityEnter(entity);
  }

  disableEntity(entity: Entity): void {
    if (this._entitySet.has(entity)) this.onEntityDisable(entity);
  }

  destroyBeforeEntity(entity: Entity): void {
    if (this._entitySet.has(entity)) this.onEntityDestroyBefore(entity);
  }

  destroyEntity(entity: Entity): void {
    if (this._entitySet.delete(entity)) this.onEntityDestroy(entity);
  }

  /** Whether the system's `onEntityLoadBefore` is called for the entity, before anything of it is loaded. */
  loadBeforeFilter(_entity: Entity): boolean {
    return false;
  }

  /** Whether the system's `onEntityShowBefore` is called for the entity, before it is first shown. */
  showBeforeFilter(_entity: Entity): boolean {
    return false;
  }

  /** Called once, at the entity's init. Only accepted entities reach the other hooks from there on. */
  abstract filter(entity: Entity): boolean;

  onEntityLoadBefore(_entity: Entity): void {}
  onEntityShowBefore(_entity: Entity): void {}
  onEntityInit(_entity: Entity): void {}
  onEntityEnter(_entity: Entity): void {}
  onEntityEnable(_entity: Entity): void {}
  onEntityDisable(_entity: Entity): void {}
  onEntityDestroyBefore(_entity: Entity): void {}
  onEntityDestroy(_entity: Entity): void {}

  /** Visits the accepted entities, also those that are added during the walk. */
  walkEntity(visit: (entity: Entity) => void): void {
    for (const entity of this._entitySet) visit(entity);
  }
}
