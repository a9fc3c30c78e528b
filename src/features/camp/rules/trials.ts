import { MINUTE_S } from '../../../base/durations';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { CampParmRow, CampRow } from '../../../base/tables';

/* Trials: heroes go to a camp for some hours. Star values are in tenths of a star. */

export const MOST_HEROES = 8;
/** Per cent that a departure at the weekend adds to the stones. */
export const WEEKEND_BONUS = 100;

export const campParm = (): CampParmRow => RefData.getRefData(Ref.CampParm)!;

export const trialSeconds = (): number => campParm().time * MINUTE_S;

/** Number of trials that may run at once, by the number of woken bosses. */
export const trialsAt = (wakeUp: number): number =>
  campParm().getTeam.filter((from) => from <= wakeUp).length;

/**
 * One star requirement of a camp, and whether the team meets it. The first one is for the strongest hero, the
 * next for the second strongest, and so on.
 */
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
