import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { CampParmRow, CampRow } from '../../../base/tables';

/*
 * Trials: heroes go to a camp for some hours. All stars are in tenths.
 */

export const MOST_HEROES = 8;
const MINUTE = 60;

export const campParm = (): CampParmRow => RefData.getRefData(Ref.CampParm)!;

export const trialSeconds = (): number => campParm().time * MINUTE;

/** So many trials may run at once when so many bosses have been woken. */
export const trialsAt = (wakeUp: number): number =>
  campParm().getTeam.filter((from) => from <= wakeUp).length;

/** What a camp wants of its strongest heroes, one after the other, and whether it gets it. */
export interface StarNeed {
  need: number;
  check: boolean;
}

export function starNeeds({ star = [] }: Pick<CampRow, 'star'>, stars: readonly number[]): StarNeed[] {
  const sorted = stars.toSorted((a, b) => b - a);
  return star.map((need, k) => ({ need, check: (sorted[k] ?? 0) >= need }));
}

export const sumOf = (numbers: readonly number[]): number => numbers.reduce((sum, one) => sum + one, 0);

export const hasStars = (camp: Pick<CampRow, 'star' | 'starAll'>, stars: readonly number[]): boolean =>
  starNeeds(camp, stars).every(({ check }) => check) && sumOf(stars) >= camp.starAll;
