import { regClassNameSign } from './classSigns';
import { attempt } from './ecsLog';
import type { Entity } from './Entity';
import { isInterface, type TaggedInterfaces } from './interfaceSigns';
import { UpdateSystem } from './UpdateSystem';

/** Calls `lateUpdate` of the active entities tagged "IS_ILateUpdate", every frame, after all updates. */
@regClassNameSign('DriveLateUpdateSystem')
export class DriveLateUpdateSystem extends UpdateSystem {
  filter(entity: Entity): boolean {
    return isInterface(entity, 'IS_ILateUpdate');
  }

  override lateUpdate(dt: number): void {
    for (const entity of this._entitySet as Set<Entity & TaggedInterfaces['IS_ILateUpdate']>)
      if (entity.active) attempt(entity, 'lateUpdate', dt);
  }
}
