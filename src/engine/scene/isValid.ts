/** False for null, undefined, and a node, component or asset that was destroyed. Check it after every `await`. */
export function isValid<T extends { readonly valid: boolean }>(thing: T | null | undefined): thing is T {
  return thing != null && thing.valid;
}
