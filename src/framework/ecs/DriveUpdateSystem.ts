import { regClassNameSign } from './classSigns';
import { attempt } from './ecsLog';
import type { Entity } from './Entity';
import { isInterface, type TaggedInterfaces } from './interfaceSigns';
import { UpdateSystem } from './UpdateSystem';

/** Calls `update` of the active entities tagged "IS_IUpdate", every frame. */
@regClassNameSign('DriveUpdateSystem')
export class DriveUpdateSystem extends UpdateSystem {
  filter(entity: Entity): boolean {
    return isInterface(entity, 'IS_IUpdate');
  }

  override update(dt: number): void {
    for (const entity of this._entitySet as Set<Entity & TaggedInterfaces['IS_IUpdate']>)
      if (entity.active) attempt(entity, 'update', dt);
  }
}
