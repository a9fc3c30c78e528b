import { awakeningAsks, awakeningStars } from './rules/heroStars';

/*
 * Awakening begins where stars end.
 */

export const isHeroUnlockAwake = (star: number): boolean => star >= awakeningStars()[0];
export const isHeroEqualUnlockAwake = (star: number): boolean => star === awakeningStars()[0];
export const isHeroAwakeMax = (star: number): boolean => star >= awakeningStars()[1];

/** So many heroes of so many stars must the player have; empty when nothing is asked. */
export const getHeroAwakeCondition = (star: number): readonly number[] => awakeningAsks(star) ?? [];
