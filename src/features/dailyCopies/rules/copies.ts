import type { Asset } from '../../../base/tables';

/** Ids of missions carry the copy that they belong to. */
export const copyOf = (passId: number): number => Math.floor((passId % 10_000) / 100);

/** What the next try of a day costs after so many have been bought: the last price holds on. */
export const tryPrice = (prices: readonly Asset[], bought: number): Asset | undefined =>
  prices[bought] ?? prices.at(-1);
