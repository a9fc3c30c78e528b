import { ASSET } from '../base/ASSET';
import type { Asset } from '../base/tables';
import { GameModel } from '../models/GameModel';

/** Of an asset [kind, amount] or [kind, id, amount, ...]. */
const subIdOf = (asset: Asset): number => (asset.length > 2 ? asset[1]! : 0);

export const amountOf = (asset: Asset): number => (asset.length > 2 ? asset[2]! : asset[1]!);

/** How much the player owns of something. */
export function getAssetHas(...asset: Asset): number {
  const { MMBag } = GameModel.inst;
  const proId = asset[0] as ASSET;
  if (proId === ASSET.coin) return MMBag.coin;
  if (proId === ASSET.diamond) return MMBag.diamond;
  if (proId === ASSET.jjjf) return MMBag.jjjf;
  if (proId === ASSET.hexp) return MMBag.hexp;
  return MMBag.getProData(proId).find(({ subId }) => subId === subIdOf(asset))?.num ?? 0;
}
