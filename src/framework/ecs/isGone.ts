/** True for nothing, and for an entity that closes or has closed: ask it after every wait. */
export function IS_ENTITY_NULL_OR_DESTROY(thing: unknown): thing is null | undefined {
  return (thing as { destroyed?: boolean } | null | undefined)?.destroyed ?? true;
}
