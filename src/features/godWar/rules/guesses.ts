import type { Asset, GodWarRewardRow } from '../../../base/tables';

/** What a guess was paid with: the dear one wins more. */
export enum PriceKind {
  item = 1,
  coin = 2,
}

/** What a guess costs; nothing for a price that there is not. */
export function guessPrice(row: GodWarRewardRow, kind: number): Asset | undefined {
  if (kind === PriceKind.item) return row.guessNeedItem;
  return kind === PriceKind.coin ? row.guessNeedCion : undefined;
}

/** What it brings. An advertisement doubles it. */
export function guessReward(row: GodWarRewardRow, kind: number, isRight: boolean, advertise = 0): Asset {
  const [right, wrong] =
    kind === PriceKind.item
      ? [row.guessRewardMore, row.guessLoseRewardMore]
      : [row.guessReward, row.guessLoseReward];
  const reward = isRight ? right : wrong;
  const at = reward.length === 2 ? 1 : 2;
  return advertise ? (reward.with(at, reward[at]! * 2) as Asset) : reward;
}
