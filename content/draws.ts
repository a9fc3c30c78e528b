import { recruit } from '../tools/economy/numbers';

/** By pool, in percent: common heroes, elite ones, legends. */
export const chances: Record<number, readonly number[]> = {
  10: recruit.normal,
  20: recruit.legend,
  30: recruit.heart,
};
/** Those of all other pools: the blessings of the countries. */
export const blessedChances: readonly number[] = recruit.blessing;
/** Each so many-th draw of the legend pool is a legend. */
export const { sureLegend } = recruit;
