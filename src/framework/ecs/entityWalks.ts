import type { Entity } from './Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';

type MaybeEntity = Entity | null | undefined;

/**
 * Visits the root and everything below it, level by level. Skips what
 * is below an entity if `visit` returns false for it.
 */
export function WALK_ENTITY(root: MaybeEntity, visit: (entity: Entity) => unknown): void {
  const open = [root];
  for (const entity of open) {
    if (IS_ENTITY_NULL_OR_DESTROY(entity)) continue;
    if (visit(entity) !== false && entity.children) open.push(...entity.children);
  }
}

/** Visits the deepest entities first and the root last. */
export function WALK_FROM_DEEP_ENTITY(root: MaybeEntity, visit: (entity: Entity) => unknown): void {
  for (const entity of deepestFirst(root)) if (!IS_ENTITY_NULL_OR_DESTROY(entity)) visit(entity);
}

/** Like `WALK_FROM_DEEP_ENTITY`, but each visit starts after the previous one has ended. */
export async function ASYNC_WALK_FROM_DEEP_ENTITY(
  root: MaybeEntity,
  visit: (entity: Entity) => Promise<unknown>,
): Promise<void> {
  for (const entity of deepestFirst(root)) if (!IS_ENTITY_NULL_OR_DESTROY(entity)) await visit(entity);
}

function deepestFirst(root: MaybeEntity): Entity[] {
  const found: Entity[] = [];
  WALK_ENTITY(root, (entity) => found.push(entity));
  return found.reverse();
}

/** Visits all that is drawn below the entity, the nearest first. */
export function BUBBLE_ENTITY(entity: MaybeEntity, visit: (entity: Entity) => void): void {
  climb(entity, visit, (siblings, at) => siblings.slice(0, at).reverse());
}

/** Visits all that is drawn above the entity. */
export function SINK_ENTITY(entity: MaybeEntity, visit: (entity: Entity) => void): void {
  climb(entity, visit, (siblings, at) => siblings.slice(at + 1));
}

function climb(
  from: MaybeEntity,
  visit: (entity: Entity) => void,
  choose: (siblings: Entity[], at: number) => Entity[],
): void {
  let entity = from;
  while (entity && !IS_ENTITY_NULL_OR_DESTROY(entity.parent)) {
    for (const sibling of beside(entity, choose)) if (!IS_ENTITY_NULL_OR_DESTROY(sibling)) visit(sibling);
    entity = entity.parent;
  }
}

/** The siblings that `choose` selects; none for an entity that is not among its parent's children. */
function beside(entity: Entity, choose: (siblings: Entity[], at: number) => Entity[]): Entity[] {
  const siblings = entity.parent?.children ?? [];
  const at = siblings.indexOf(entity);
  return at < 0 ? [] : choose(siblings, at);
}

/** The sibling that is drawn directly above the entity. */
export function GET_UP_ENTITY(entity: MaybeEntity): Entity | null {
  return upper(entity)[0] ?? null;
}

/** Closes all siblings above, from the top down. */
export function REMOVE_ENTITY_ALL_UPPER(entity: MaybeEntity): void {
  for (const sibling of upper(entity).reverse()) sibling.dispose();
}

function upper(entity: MaybeEntity): Entity[] {
  if (IS_ENTITY_NULL_OR_DESTROY(entity) || IS_ENTITY_NULL_OR_DESTROY(entity.parent)) return [];
  return beside(entity, (siblings, at) => siblings.slice(at + 1));
}
