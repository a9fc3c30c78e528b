import { ASSET } from '../../src/base/ASSET';
import { IncreSync } from '../../src/base/IncreSync';
import { PSC } from '../../src/base/PSC';
import type { Asset } from '../../src/base/tables';
import { on } from '../handlers';
import { type Player, playerPart } from '../Player';
import { syncedRecords } from '../SyncedRecords';

/** Money that clients ask for by itself. */
const WALLET = {
  [ASSET.coin]: 'coin',
  [ASSET.diamond]: 'diamond',
  [ASSET.jjjf]: 'jjjf',
  [ASSET.hexp]: 'hexp',
} as const;
type Wallet = Record<(typeof WALLET)[keyof typeof WALLET], number>;

declare module '../Player' {
  interface PlayerData {
    wallet: Wallet;
  }
}

playerPart('wallet', () => ({ coin: 10_000, diamond: 500, jjjf: 0, hexp: 0 }));

const keyOf = (proId: number, subId: number): string => `${proId}#${subId}`;

export const items = syncedRecords(
  IncreSync.Bag,
  PSC.IncrBag,
  'data',
  ({ proId, subId }) => keyOf(proId, subId),
  ({ proId, subId, num, v }) => [proId, subId, num, v],
);

on(PSC.getWallet, ({ data: { wallet } }) => ({ wallet: wallet }));

export const amountOf = (player: Player, proId: ASSET, subId: number): number =>
  items.get(player, keyOf(proId, subId))?.num ?? 0;

/** Gives assets as tables hold them; takes those with a negative amount. The client hears of it at once. */
export function gain(player: Player, assets: readonly Asset[]): void {
  const { wallet } = player.data;
  const changed = assets.flatMap((asset) => {
    const [proId, subId, num] = asset.length === 2 ? [asset[0], 0, asset[1]] : asset;
    const money = WALLET[proId as keyof typeof WALLET];
    if (money) wallet[money] += num!;
    if (money) return [];
    const before = items.get(player, keyOf(proId!, subId!));
    const item = before ?? { proId: proId!, subId: subId!, num: 0, param: 0, eid: null };
    return [items.put(player, { ...item, num: item.num + num! })];
  });
  player.push(PSC.getWallet, { wallet: wallet });
  player.push(PSC.pushAsset, { data: changed });
}
