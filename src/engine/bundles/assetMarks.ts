import type { Mark } from '../assets/PrefabData';

export type AssetKey = readonly [type: string, path: string];

const VALUES = new Set<unknown>(['Color', 'Vec2', 'EventHandler']);
/** Types whose data is used unchanged: nothing in it stands for an asset. */
const PLAIN = new Set(['JsonAsset', 'TextAsset', 'BytesAsset']);

/** Finds the assets that the built data of an asset refers to. */
export function needsOf(type: string, data: unknown): AssetKey[] {
  const found: AssetKey[] = [];
  if (!PLAIN.has(type)) gather(data, found);
  return found;
}

function gather(data: unknown, found: AssetKey[]): void {
  if (typeof data !== 'object' || data === null) return;
  const { $ } = data as Partial<Mark>;
  if (Array.isArray($) && typeof $[0] === 'string' && !VALUES.has($[0])) found.push($ as unknown as AssetKey);
  else for (const value of Object.values(data)) gather(value, found);
}
