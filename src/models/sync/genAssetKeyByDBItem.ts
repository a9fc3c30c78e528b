/** The key of an asset: its kind and, if there is one, the id within the kind. */
export function genAssetKeyByDBItem([kind, id]: readonly number[]): string {
  return id ? `${kind}#${id}` : String(kind);
}
