import { ConfigEnum } from '../../../base/ConfigEnum';
import { HOUR_S } from '../../../base/durations';
import { ItemSubType } from '../../../base/ItemDefine';
import { RefData } from '../../../base/RefData';
import { topLevel } from './topLevel';

/*
 * The altar raises heroes to a level that depends on the strongest heroes, its guards.
 */

/** Number of guards. */
export const GUARDS = 8;
/** Id of the item that unlocks places. */
export const ALTAR_STONE = ItemSubType.AltarStone;

type Single =
  | ConfigEnum.AltarNum
  | ConfigEnum.AltarTime
  | ConfigEnum.AltarTimeCost
  | ConfigEnum.AltarHourDownCost;
const parameter = (id: Single): number => RefData.getParm(id) ?? 0;

export const altarPlaces = (): number => parameter(ConfigEnum.AltarNum);

/** Seconds for which a place can't be used after a hero has left it. */
export const altarRest = (): number => parameter(ConfigEnum.AltarTime) * HOUR_S;

/**
 * The price of the next place for a player with `open` places: stones or, for some places, diamonds instead. Beyond the
 * end of the table, the last price applies.
 */
export function nextPlaceCost(open: number): readonly [stones: number, diamonds?: number] {
  const prices = RefData.getParm(ConfigEnum.AltarUnLockCost) ?? [];
  const [stones = 0, diamonds] = prices[Math.max(open - 1, 0)] ?? prices.at(-1) ?? [];
  return [stones, diamonds];
}

/**
 * The diamonds for ending a place's rest early. `elapsed` is its duration so far in seconds: each full hour lowers the
 * price.
 */
export function restCost(elapsed: number): number {
  const off = Math.floor(elapsed / HOUR_S) * parameter(ConfigEnum.AltarHourDownCost);
  return Math.max(parameter(ConfigEnum.AltarTimeCost) - off, 0);
}

/** The level of a hero on the altar: limited by his stars, but never below his own level. */
export const liftedLevel = (altar: number, own: number, star: number): number =>
  Math.max(own, Math.min(altar, topLevel(star)));
