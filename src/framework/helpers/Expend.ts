import type { Asset } from '../../base/tables';
import { amountOf, getAssetHas } from '../../items/getAssetHas';

/** Whether the player owns that much of something. */
export function isEnough(asset: Asset): boolean {
  return getAssetHas(...asset) >= amountOf(asset);
}

export const isEnoughArray = (assets: readonly Asset[]): boolean => assets.every(isEnough);
