import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';
import { topLevel } from './topLevel';

/*
 * Heroes on the altar rise with those who guard it.
 */

/** So many guard it together. */
export const GUARDS = 8;
/** What opens places: the altar's own stone. */
export const ALTAR_STONE = 9;
const HOUR = 3600;

type Single =
  ConfigEnum.AltarNum | ConfigEnum.AltarTime | ConfigEnum.AltarTimeCost | ConfigEnum.AltarHourDownCost;
const parameter = (id: Single): number => RefData.getParm(id) ?? 0;

export const altarPlaces = (): number => parameter(ConfigEnum.AltarNum);

/** Seconds for which a place rests after a hero has left it. */
export const altarRest = (): number => parameter(ConfigEnum.AltarTime) * HOUR;

/**
 * What the next place costs a player with so many: stones, or as many diamonds instead where there is such a price; the
 * last price stays.
 */
export function nextPlaceCost(open: number): readonly [stones: number, diamonds?: number] {
  const prices = RefData.getParm(ConfigEnum.AltarUnLockCost) ?? [];
  const [stones = 0, diamonds] = prices[Math.max(open - 1, 0)] ?? prices.at(-1) ?? [];
  return [stones, diamonds];
}

/** What it costs to end a rest that began so many seconds ago; each full hour makes it cheaper. */
export function restCost(elapsed: number): number {
  const off = Math.floor(elapsed / HOUR) * parameter(ConfigEnum.AltarHourDownCost);
  return Math.max(parameter(ConfigEnum.AltarTimeCost) - off, 0);
}

/** The altar lifts a hero as far as his stars let him rise, and never lets him fall below his own level. */
export const liftedLevel = (altar: number, own: number, star: number): number =>
  Math.max(own, Math.min(altar, topLevel(star)));
