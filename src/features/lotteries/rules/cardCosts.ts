import type { Asset } from '../../../base/tables';

/** Number of cards that the goddess deals. */
export const GoddessCardCount = 8;

/** Price of turning `count` more cards; each is more expensive than the one before. */
export const cardCosts = (ladder: readonly (readonly Asset[])[], turned: number, count: number): Asset[] =>
  ladder.slice(turned, turned + count).flat();
