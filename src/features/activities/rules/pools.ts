import type { Asset } from '../../../base/tables';

/** What has rewards of choice: one thing out of each pool, besides those that are fixed. */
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

/** The rewards with what was chosen, by pool; nothing stands for a place that is still free. */
export const slotsOf = (row: Pooled, chosen: readonly number[] = []): (Asset | undefined)[] => [
  ...(row.reward ?? []),
  ...poolsOf(row).flatMap((pool, n) => (pool?.length ? [pool[chosen[n] ?? -1]] : [])),
];
