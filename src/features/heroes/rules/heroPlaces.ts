import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';

/*
 * How many heroes a player has places for. He buys more, and good customers have some besides.
 */

type Numbers =
  | ConfigEnum.InitMaxHeroCount
  | ConfigEnum.MaxHeroCountCeil
  | ConfigEnum.BuyMaxHeroCount
  | ConfigEnum.BuyMaxHeroCountCost;
const numbers = (id: Numbers): readonly number[] => RefData.getParm(id) ?? [];
const firstOf = (id: Numbers): number => numbers(id)[0] ?? 0;

/** How many a purchase adds. */
export const placesAtOnce = (): number => firstOf(ConfigEnum.BuyMaxHeroCount);
/** From here on no more are sold. */
export const mostPlaces = (): number => firstOf(ConfigEnum.MaxHeroCountCeil);

export const heroPlaces = (purchases: number, extra: number): number =>
  firstOf(ConfigEnum.InitMaxHeroCount) + placesAtOnce() * purchases + extra;

/** The diamonds for the next ones; the last price stays. */
export function placesPrice(purchases: number): number {
  const prices = numbers(ConfigEnum.BuyMaxHeroCountCost);
  return prices[purchases] ?? prices.at(-1) ?? 0;
}

/** Heroes are only called while a place stays free. */
export const hasRoom = (owned: number, coming: number, places: number): boolean => owned + coming < places;
