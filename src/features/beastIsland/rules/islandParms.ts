import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/*
 * The parameters of the beast island. Durations are in seconds, speeds in percent.
 */

type Range = readonly [low: number, high: number];

const parm = <T>(row: number): T | undefined => RefData.parmOf(Ref.BeastIslandParm, row);
const number = (id: number): number => parm<number>(id) ?? 0;
const list = <T>(id: number): readonly T[] => parm<readonly T[]>(id) ?? [];

/** The price of a fight. */
export const fightPrice = () => list<Asset>(1);
export const mostEnergy = () => number(2);
/** Seconds in which one energy point grows. */
export const energyTime = () => number(3);
/** Seconds between two finds of a search. */
export const findTime = () => number(4);
/** How many searches may run at once, by the highest floor won. */
export const searchSlots = () => list<readonly [floor: number, slots: number]>(7);
/** Seconds that an hourglass adds to a search; each such period of an extended search has a box. */
export const extension = () => number(9);
export const longestSearch = () => number(10);
/** The lengths, in seconds, with which a search can begin. */
export const searchLengths = () => list<number>(12);
export const starSpeeds = () => list<readonly [stars: Range, percent: number]>(13);
export const mostStarSpeed = () => number(14);
export const countrySpeed = () => number(15);
export const mostCountrySpeed = () => number(16);
/** The price of one energy point. */
export const energyPrice = () => list<Asset>(17)[0];
/** How many points a player may buy a day. */
export const energyForSale = () => number(19);
