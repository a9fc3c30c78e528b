import { ASSET } from '../base/ASSET';
import { LOG } from '../base/LOG';
import type { Rec } from '../net/schema/fields';
import { BagRef } from './BagRef';

/*
 * An amount of anything travels as an array: [kind, amount], [kind, id, amount] or [kind, id, amount, parameter]. What
 * it is an amount of, is its key: the ids joined by "#".
 */

export type StoredItem = Omit<Rec<'AssetItem'>, 'eid'> & { eid?: number | null };
/** Of a mutable length, so that lists can be added up in place. */
export type AssetArray = number[];

/** The pages of the bag. */
export enum BagClass {
  Prop = 0,
  Hpic = 1,
  Equip = 2,
  Stone = 3,
  Beast = 4,
}
/** On no page. */
export const NO_PAGE = -1;

const SEPARATOR = '#';

/** Where an array holds the amount; -1 for one that is none. */
const countAt = ({ length }: readonly number[]): number =>
  length === 2 ? 1 : length === 3 || length === 4 ? 2 : -1;

export function genAssetKeyByArray(asset: readonly number[]): string {
  const [proId, subId, , param] = asset;
  if (asset.length === 2) return `${proId}`;
  if (asset.length === 3) return subId ? `${proId}#${subId}` : `${proId}`;
  return asset.length === 4 ? `${proId}#${subId}#${param}` : JSON.stringify(asset);
}

/** With an amount of 0. */
export function genAssetKeyToArray(key: string): AssetArray {
  const ids = getKeyByAssetItem(key).map(Number);
  if (ids.length === 1) return [ids[0]!, 0];
  if (ids.length === 2) return [...ids, 0];
  if (ids.length === 3) return [ids[0]!, ids[1]!, 0, ids[2]!];
  LOG.E('转换异常', key);
  return [];
}

export function genAssetKeyByItem(item: StoredItem): string {
  const { proId, subId, param } = item;
  if (param) return `${proId}#${subId}#${param}`;
  if (subId) return `${proId}#${subId}`;
  return proId ? `${proId}` : JSON.stringify(item);
}

export const getKeyByAssetItem = (key: string): string[] => key.split(SEPARATOR);

/** A copy with so many times the amount. */
export function multiAssetData(asset: readonly number[], factor = 1): AssetArray {
  if (asset.length === 0) return [];
  const last = Math.max(0, Math.floor((asset.at(-1) || 0) * factor));
  return [...asset.slice(0, -1), last];
}

export const multiAssetDatas = (assets: readonly (readonly number[])[], factor = 1): AssetArray[] =>
  assets.map((asset) => multiAssetData(asset, factor));

/** Adds up what is equal. With `keepFirst` the first array of a kind takes the sum itself. */
export function mergeAssetDatas(assets: readonly AssetArray[], keepFirst = true): AssetArray[] {
  const merged = new Map<string, AssetArray>();
  for (const asset of assets) {
    const key = genAssetKeyByArray(asset);
    const there = merged.get(key);
    const at = countAt(asset);
    if (!there) merged.set(key, keepFirst ? asset : withCount(key, asset[at] ?? 0));
    else if (at >= 0) there[countAt(there)]! += asset[at]!;
  }
  return [...merged.values()];
}

function withCount(key: string, count: number): AssetArray {
  const asset = genAssetKeyToArray(key);
  if (asset.length > 0) asset[countAt(asset)] = count;
  return asset;
}

/** The page of the bag that holds it, or `NO_PAGE`. */
export function inBagPage(...asset: readonly number[]): BagClass | typeof NO_PAGE {
  const [proId] = asset;
  if (proId === ASSET.hpic || proId === ASSET.weaponPiece) return BagClass.Hpic;
  if (proId === ASSET.equipNote) return BagClass.Prop;
  const row = BagRef.inst.getMixRefByKey(genAssetKeyByArray(asset));
  if (!row) return NO_PAGE;
  return row.visable === undefined ? BagClass.Prop : row.visable - 1;
}

export const inBagPageByItem = ({ proId, subId, num }: StoredItem): BagClass | typeof NO_PAGE =>
  inBagPage(proId, subId, num);
