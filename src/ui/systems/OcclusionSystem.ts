import { Utils } from '../../framework/common/Utils';
import { EcsEvent } from '../../framework/ecs/EcsEvent';
import { ECS_ERROR, logError } from '../../framework/ecs/ecsLog';
import type { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { SystemOrder } from '../../framework/ecs/SystemOrder';
import { allBelow, staysVisible } from './allBelow';

/** Hides what lies entirely below other screens, so that it costs neither drawing nor updates. */
@regSystem('OcclusionSystem')
export class OcclusionSystem extends System {
  override order = SystemOrder.Occlusion;

  /** Those that count in the factors of all below them. */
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

  /** Only once the screen itself has been drawn, or there would be a gap. */
  override async onEntityEnter(entity: Entity): Promise<void> {
    await Utils.waitNextFrame();
    if (!IS_ENTITY_NULL_OR_DESTROY(entity) && !isPutAside(entity)) this.add(entity);
  }

  /** Its closing tween already plays over what lies below. */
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

/** Hidden, and not because others cover it: while frames are slow, that may come first. */
const isPutAside = ({ active, occlusionFactor }: Entity): boolean => !active && occlusionFactor === 0;

/** All factors first: the hooks of those that are shown or hidden may look at the others. */
function cover(entities: readonly Entity[], by: number): void {
  for (const entity of entities) setFactor(entity, entity.occlusionFactor + by);
  for (const entity of entities) apply(entity);
}

function setFactorAndApply(entity: Entity, factor: number): void {
  setFactor(entity, factor);
  apply(entity);
}

/** The subtree moves as a whole: each child keeps the covers of its own. */
function setFactor(entity: Entity, factor: number): void {
  const change = factor - entity.occlusionFactor;
  if (change === 0) return;
  entity.occlusionFactor = factor;
  if (factor < 0) ECS_ERROR(`[OcclusionSystem] ${entity.csSign} factor < 0!!!!!!`);
  for (const child of entity.children ?? []) setFactor(child, child.occlusionFactor + change);
}

function apply(entity: Entity): void {
  // Those with more covers are hidden already.
  if (entity.occlusionFactor === 0) show(entity, true);
  else if (entity.occlusionFactor === 1) show(entity, false);
  for (const child of [...(entity.children ?? [])]) apply(child);
}

/** An error in the hooks of one screen must not leave the others hidden. */
function show(entity: Entity, on: boolean): void {
  try {
    EcsEvent.inst.emitEnv(entity.sceneName, entity.envName, 'WeakSetEntityActive', [entity, on]);
  } catch (error) {
    logError(error);
  }
}
