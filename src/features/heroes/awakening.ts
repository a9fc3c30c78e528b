import { awakeningAsks, awakeningStars } from './rules/heroStars';

/*
 * Awakening begins where stars end.
 */

export const isHeroUnlockAwake = (star: number): boolean => star >= awakeningStars()[0];
export const isHeroEqualUnlockAwake = (star: number): boolean => star === awakeningStars()[0];
export const isHeroAwakeMax = (star: number): boolean => star >= awakeningStars()[1];

/** The heroes that the next awakening requires: `[star, count]`; empty when it requires none. */
export const getHeroAwakeCondition = (star: number): readonly number[] => awakeningAsks(star) ?? [];
