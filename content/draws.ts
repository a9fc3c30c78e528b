import { RecruitType } from '../src/base/Define';
import { recruit } from '../tools/economy/numbers';

/** The chances of common, elite and legendary heroes in percent, by the number of the pool. */
export const chances: Record<number, readonly number[]> = {
  [RecruitType.RT_Normal]: recruit.normal,
  [RecruitType.RT_Legend]: recruit.legend,
  [RecruitType.RT_Heart]: recruit.heart,
};
/** The chances in all other pools, those of the countries' blessings. */
export const blessedChances: readonly number[] = recruit.blessing;
/** The chances of a drawn legend to have three, four and five stars in percent. */
export const { legendStars } = recruit;
/** A legendary hero comes at the latest with this many draws from the legend pool since the last one. */
export const { sureLegend } = recruit;
/** How often the random exchange brings a stone of each star, in percent; six stars come by choice alone. */
export const stoneStars: readonly number[] = [50, 30, 14, 5, 1];
/** The chances of the colours of a washed attribute in percent: better ones are rarer. */
export const washColours: readonly number[] = [45, 30, 16, 7, 2];
