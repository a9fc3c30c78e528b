/** False for nothing and for a node, component or asset that was destroyed. Ask it after every wait. */
export function isValid<T extends { readonly valid: boolean }>(thing: T | null | undefined): thing is T {
  return thing != null && thing.valid;
}
