import type { PGiftRow } from '../../../base/tables';

const DAY = 86_400;

/** What a player was offered, and what he made of it. Times are in seconds. */
interface Gift {
  /** When the offer was made. */
  ts: number;
  /** How often it was bought, and when that was last. */
  num: number;
  buyts: number;
  /** Daily parts that were collected. */
  received: number;
}

/** Whether a gift is gone: its time is over, it is sold out, or all its daily parts have had their day. */
export function isGiftOver(gift: Gift, row: PGiftRow, dayOfPurchase: number, now: number): boolean {
  const isOfferOver = gift.ts + row.limitTime <= now;
  if (row.itemNum <= 1) return isOfferOver || gift.num >= row.buyNum;
  if (gift.num === 0) return isOfferOver;
  return gift.received >= row.itemNum || dayOfPurchase + row.itemNum * DAY <= now;
}

/** How many daily parts could have been collected by now: the day of the purchase is the first. */
export function partsDue({ buyts }: Gift, itemNum: number, dayOfPurchase: number, now: number): number {
  return buyts > 0 ? Math.min(itemNum, Math.ceil((now - dayOfPurchase) / DAY)) : 0;
}

/** In a chain each gift that is taken opens the next. */
export const isUnlocked = (taken: readonly number[], id: number): boolean =>
  !taken.includes(id) && id <= (taken.at(-1) ?? 0) + 1;
