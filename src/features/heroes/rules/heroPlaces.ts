import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';

/*
 * How many heroes a player may own. He can buy more places, and his VIP level adds some.
 */

type Numbers =
  | ConfigEnum.InitMaxHeroCount
  | ConfigEnum.MaxHeroCountCeil
  | ConfigEnum.BuyMaxHeroCount
  | ConfigEnum.BuyMaxHeroCountCost;
const numbers = (id: Numbers): readonly number[] => RefData.getParm(id) ?? [];
const firstOf = (id: Numbers): number => numbers(id)[0] ?? 0;

/** Number of places that a purchase adds. */
export const placesAtOnce = (): number => firstOf(ConfigEnum.BuyMaxHeroCount);
/** The number of places from which on no more are sold. */
export const mostPlaces = (): number => firstOf(ConfigEnum.MaxHeroCountCeil);

export const heroPlaces = (purchases: number, extra: number): number =>
  firstOf(ConfigEnum.InitMaxHeroCount) + placesAtOnce() * purchases + extra;

/** The diamonds for the next purchase. Beyond the end of the table, the last price applies. */
export function placesPrice(purchases: number): number {
  const prices = numbers(ConfigEnum.BuyMaxHeroCountCost);
  return prices[purchases] ?? prices.at(-1) ?? 0;
}

/** Whether there is room for `coming` new heroes: one place must stay free. */
export const hasRoom = (owned: number, coming: number, places: number): boolean => owned + coming < places;
