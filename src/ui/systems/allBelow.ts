import type { Entity } from '../../framework/ecs/Entity';
import { BUBBLE_ENTITY, WALK_ENTITY } from '../../framework/ecs/entityWalks';

export function allBelow(entity: Entity): Entity[] {
  const found: Entity[] = [];
  BUBBLE_ENTITY(entity, (below) => found.push(below));
  return found;
}

/** Whether the entity or one of its descendants must not be hidden. */
export function staysVisible(entity: Entity): boolean {
  let found = false;
  WALK_ENTITY(entity, ({ rejectOcclusion }) => void (found ||= rejectOcclusion));
  return found;
}
