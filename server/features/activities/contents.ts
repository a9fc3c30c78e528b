import type { Asset } from '../../../src/base/tables';
import { type Pooled, poolsOf } from '../../../src/features/activities/rules/pools';

/*
 * Checks of an activity's content. The developers' commands can name any, and one of another form would fail for everybody
 * who meets it.
 */

const areNumbers = (value: unknown): value is number[] =>
  Array.isArray(value) && value.length > 0 && value.every(Number.isInteger);

const areAssets = (value: unknown): value is Asset[] =>
  Array.isArray(value) && value.every((one) => areNumbers(one) && one.length >= 2 && one.length <= 4);

const areRows = (value: unknown): value is Record<string, unknown>[] =>
  Array.isArray(value) && value.length > 0 && value.every((row) => typeof row === 'object' && row !== null);

/** Rows with an id, a list of numbers of this name, and rewards. */
export const areGoals = (rows: unknown, goal: string): boolean =>
  areRows(rows) &&
  rows.every((row) => {
    const rewards = [row['reward'], ...poolsOf(row as Pooled)].filter((list) => list !== undefined);
    return (
      Number.isInteger(row['id']) && areNumbers(row[goal]) && rewards.length > 0 && rewards.every(areAssets)
    );
  });

/** Rewards for places in a ranking. */
export const arePlaces = (rows: unknown): boolean =>
  areRows(rows) && rows.every(({ rank, reward }) => areNumbers(rank) && areAssets(reward));
