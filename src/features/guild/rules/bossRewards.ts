import { RefData } from '../../../base/RefData';
import { Ref } from '../../../base/Ref';
import type { ArmyRewardRow, Asset } from '../../../base/tables';

/** So many heroes may go to the guild's boss. */
export const MOST_HEROES = 4;

type Band = 1 | 2 | 3 | 4 | 5;

/** Places in the week's ranking that get the same; the last band has no end. */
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

/** What a place in the week's ranking brings on a floor. */
export function weekRewards(floor: number, rank: number): Asset[] {
  const band = ([1, 2, 3, 4, 5] as const).find((one) => {
    const [first, last = Infinity] = weekBands[one];
    return first <= rank && rank <= last;
  });
  return (band && floorRow(floor)?.[`weekReward${band}`]) ?? [];
}
