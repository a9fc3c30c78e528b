import { managers } from '../managers';
import { regClassNameSign } from './classSigns';
import type { Entity } from './Entity';
import { EntityFlags } from './EntityFlags';
import { isInterface } from './interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import { System } from './System';

/** Lets screens with bound methods hear messages from their init to their end. */
@regClassNameSign('BindSystem')
export class BindSystem extends System {
  filter(entity: Entity): boolean {
    return isInterface(entity, 'IS_IBind');
  }

  override onEntityInit(entity: Entity): void {
    managers.GameMgr.inst.bindTarget(entity);
  }

  /** Delivers missed messages, before the entity's own `onEnable`. */
  override onEntityEnable(entity: Entity): void {
    if (IS_ENTITY_NULL_OR_DESTROY(entity) || !entity.active) return;
    // A screen that closes together with the one above it is shown once more, but its parts may be gone.
    if ((entity.flags & EntityFlags.leaving) !== 0) return;
    managers.GameMgr.inst.bindIder._dispatchUnActive(entity);
  }

  override onEntityDestroy(entity: Entity): void {
    managers.GameMgr.inst.bindIder._clearUnActive(entity);
  }
}
