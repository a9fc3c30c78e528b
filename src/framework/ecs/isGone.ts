/** True for null, undefined and an entity that is closing or closed. Check it after every `await`. */
export function IS_ENTITY_NULL_OR_DESTROY(thing: unknown): thing is null | undefined {
  return (thing as { destroyed?: boolean } | null | undefined)?.destroyed ?? true;
}
