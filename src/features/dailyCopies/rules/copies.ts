import type { Asset } from '../../../base/tables';

/** The copy that a mission belongs to; its number is part of the mission's id. */
export const copyOf = (passId: number): number => Math.floor((passId % 10_000) / 100);

/** Price of the next try after `bought` tries today; beyond the end of the list the last price stays. */
export const tryPrice = (prices: readonly Asset[], bought: number): Asset | undefined =>
  prices[bought] ?? prices.at(-1);
