import { Utils } from '../../framework/common/Utils';
import { EcsEvent } from '../../framework/ecs/EcsEvent';
import { ECS_ERROR, logError } from '../../framework/ecs/ecsLog';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { SystemOrder } from '../../framework/ecs/SystemOrder';
import { allBelow, staysVisible } from './allBelow';

/** Hides screens that are completely covered by others, so that they are neither drawn nor updated. */
@regSystem('OcclusionSystem')
export class OcclusionSystem extends System {
  override order = SystemOrder.Occlusion;

  /** The screens that are counted in `occlusionFactor` of all below them. */
  private readonly applied = new Set<Entity>();

  filter(entity: Entity): boolean {
    return entity.isOcclusion;
  }

  override onEnable(): void {
    super.onEnable();
    const { sceneName, envName } = this;
    const ifOccluding = (act: (entity: Entity) => void) => (entity: Entity) => {
      if (entity.isOcclusion) act(entity);
    };
    const add = ifOccluding((entity) => this.add(entity));
    const remove = ifOccluding((entity) => this.remove(entity));
    EcsEvent.inst.onSys(sceneName, envName, 'AddEntityOcclusion', add, this);
    EcsEvent.inst.onSys(sceneName, envName, 'RemoveEntityOcclusion', remove, this);
    EcsEvent.inst.onSys(sceneName, envName, 'SetEntityOcclusionFactor', setFactorAndApply, this);
  }

  override onDisable(): void {
    super.onDisable();
    EcsEvent.inst.offTargetSys(this.sceneName, this.envName, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.applied.clear();
  }

  /** Waits until the screen itself has been drawn; otherwise there would be a frame with neither. */
  override async onEntityEnter(entity: Entity): Promise<void> {
    await Utils.waitNextFrame();
    if (!IS_ENTITY_NULL_OR_DESTROY(entity) && !isPutAside(entity)) this.add(entity);
  }

  /** Shows the screens below at once, since they are visible during the closing animation. */
  override onEntityDestroyBefore(entity: Entity): void {
    this.remove(entity);
  }

  private add(entity: Entity): void {
    if (this.applied.has(entity)) return;
    const below = allBelow(entity);
    if (below.some(staysVisible)) return;
    this.applied.add(entity);
    cover(below, 1);
  }

  private remove(entity: Entity): void {
    if (this.applied.delete(entity)) cover(allBelow(entity), -1);
  }
}

/**
 * Whether the screen is hidden, but not because others cover it. While frames are slow, this can happen before the
 * first one.
 */
const isPutAside = ({ active, occlusionFactor }: Entity): boolean => !active && occlusionFactor === 0;

/** Changes all factors first: hooks that run when a screen is shown or hidden may look at other screens. */
function cover(entities: readonly Entity[], by: number): void {
  for (const entity of entities) setFactor(entity, entity.occlusionFactor + by);
  for (const entity of entities) apply(entity);
}

function setFactorAndApply(entity: Entity, factor: number): void {
  setFactor(entity, factor);
  apply(entity);
}

/**
 * Changes the factor of an entity and of all its children by the same amount, so that the children keep their own
 * covers.
 */
function setFactor(entity: Entity, factor: number): void {
  const change = factor - entity.occlusionFactor;
  if (change === 0) return;
  entity.occlusionFactor = factor;
  if (factor < 0) ECS_ERROR(`[OcclusionSystem] ${entity.csSign} factor < 0!!!!!!`);
  for (const child of entity.children ?? []) setFactor(child, child.occlusionFactor + change);
}

function apply(entity: Entity): void {
  // Screens with a factor above 1 are hidden already.
  if (entity.occlusionFactor === 0) show(entity, true);
  else if (entity.occlusionFactor === 1) show(entity, false);
  for (const child of [...(entity.children ?? [])]) apply(child);
}

/** Catches errors in a screen's hooks, so that the other screens are still shown. */
function show(entity: Entity, on: boolean): void {
  try {
    EcsEvent.inst.emitEnv(entity.sceneName, entity.envName, 'WeakSetEntityActive', [entity, on]);
  } catch (error) {
    logError(error);
  }
}
