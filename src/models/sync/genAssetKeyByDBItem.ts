/** The key of an asset: its kind, with the id within the kind where it has one. */
export function genAssetKeyByDBItem([kind, id]: readonly number[]): string {
  return id ? `${kind}#${id}` : String(kind);
}
