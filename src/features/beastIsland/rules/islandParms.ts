import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/*
 * The parameters of the beast island. Durations are in seconds, speeds in percent.
 */

/** Row ids. */
export enum IslandParm {
  fightPrice = 1,
  mostEnergy = 2,
  energyTime = 3,
  findTime = 4,
  searchSlots = 7,
  extension = 9,
  longestSearch = 10,
  searchLengths = 12,
  starSpeeds = 13,
  mostStarSpeed = 14,
  countrySpeed = 15,
  mostCountrySpeed = 16,
  energyPrice = 17,
  energyForSale = 19,
}

type Range = readonly [low: number, high: number];

const parm = <T>(row: IslandParm): T | undefined => RefData.parmOf(Ref.BeastIslandParm, row);
const number = (row: IslandParm): number => parm<number>(row) ?? 0;
const list = <T>(row: IslandParm): readonly T[] => parm<readonly T[]>(row) ?? [];

/** The price of a fight. */
export const fightPrice = () => list<Asset>(IslandParm.fightPrice);
export const mostEnergy = () => number(IslandParm.mostEnergy);
/** Seconds in which one energy point grows. */
export const energyTime = () => number(IslandParm.energyTime);
/** Seconds between two finds of a search. */
export const findTime = () => number(IslandParm.findTime);
/** How many searches may run at once, by the highest floor won. */
export const searchSlots = () => list<readonly [floor: number, slots: number]>(IslandParm.searchSlots);
/** Seconds that an hourglass adds to a search; each such period of an extended search has a box. */
export const extension = () => number(IslandParm.extension);
export const longestSearch = () => number(IslandParm.longestSearch);
/** The lengths, in seconds, with which a search can begin. */
export const searchLengths = () => list<number>(IslandParm.searchLengths);
export const starSpeeds = () => list<readonly [stars: Range, percent: number]>(IslandParm.starSpeeds);
export const mostStarSpeed = () => number(IslandParm.mostStarSpeed);
export const countrySpeed = () => number(IslandParm.countrySpeed);
export const mostCountrySpeed = () => number(IslandParm.mostCountrySpeed);
/** The price of one energy point. */
export const energyPrice = () => list<Asset>(IslandParm.energyPrice)[0];
/** How many points a player may buy a day. */
export const energyForSale = () => number(IslandParm.energyForSale);
