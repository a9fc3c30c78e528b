import type { Asset } from '../../../base/tables';

/** On the goddess's board. */
export const GoddessCardCount = 8;

/** What it costs to turn so many cards more, each dearer than the one before. */
export const cardCosts = (ladder: readonly (readonly Asset[])[], turned: number, count: number): Asset[] =>
  ladder.slice(turned, turned + count).flat();
