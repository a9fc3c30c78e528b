import type { Asset } from '../../../base/tables';

/** A reward with fixed items, and with one item of the player's choice from each pool. */
export interface Pooled {
  reward?: readonly Asset[];
  pool1?: readonly Asset[];
  pool2?: readonly Asset[];
  pool3?: readonly Asset[];
  pool4?: readonly Asset[];
}

export const MOST_POOLS = 4;

export const poolsOf = ({
  pool1,
  pool2,
  pool3,
  pool4,
}: Pooled): readonly (readonly Asset[] | undefined)[] => [pool1, pool2, pool3, pool4];

/** All items of a reward; undefined for each pool from which nothing is chosen yet. */
export const slotsOf = (row: Pooled, chosen: readonly number[] = []): (Asset | undefined)[] => [
  ...(row.reward ?? []),
  ...poolsOf(row).flatMap((pool, n) => (pool?.length ? [pool[chosen[n] ?? -1]] : [])),
];
