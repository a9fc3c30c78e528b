import type { Asset } from '../../base/tables';
import { AssetHelp } from '../../items/AssetHelper';

/** Whether the player owns that much of something. */
export function isEnough(asset: Asset): boolean {
  return AssetHelp.getAssetHas(...asset) >= AssetHelp.getAssetNum(asset);
}

export const isEnoughArray = (assets: readonly Asset[]): boolean => assets.every(isEnough);
