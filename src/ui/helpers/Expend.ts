import type { Asset } from '../../base/tables';
import { AssetHelp } from '../../items/AssetHelper';
import { Global } from '../../framework/hub/Global';

/** Whether the player has at least this amount of an item or currency. */
export function isEnough(asset: Asset): boolean {
  return AssetHelp.getAssetHas(...asset) >= AssetHelp.getAssetNum(asset);
}

export const isEnoughArray = (assets: readonly Asset[]): boolean => assets.every(isEnough);

/** Whether the player can pay all prices. If not, shows where to get the first thing that is missing. */
export function canPay(...prices: readonly Asset[]): boolean {
  const lacking = prices.find((price) => !isEnough(price));
  if (lacking) Global.showLackResView(lacking);
  return lacking === undefined;
}
