import { RefData } from '../../../base/RefData';
import { Ref } from '../../../base/Ref';
import type { ArmyRewardRow, Asset } from '../../../base/tables';

/** Most heroes in a team against the guild's boss. */
export const MOST_HEROES = 4;

type Band = 1 | 2 | 3 | 4 | 5;

/** Ranges of places in the week's ranking with the same reward; the last one has no end. */
export const weekBands: Readonly<Record<Band, readonly [first: number, last?: number]>> = {
  1: [1, 1],
  2: [2, 5],
  3: [6, 10],
  4: [11, 15],
  5: [15],
};

/** Floors count from 1. */
export const floorRow = (floor: number): ArmyRewardRow | undefined =>
  RefData.getRefData(Ref.ArmyReward)?.[floor - 1];

/** The weekly reward for a place in the ranking; it depends on the guild's floor. */
export function weekRewards(floor: number, rank: number): Asset[] {
  const band = ([1, 2, 3, 4, 5] as const).find((one) => {
    const [first, last = Infinity] = weekBands[one];
    return first <= rank && rank <= last;
  });
  return (band && floorRow(floor)?.[`weekReward${band}`]) ?? [];
}
