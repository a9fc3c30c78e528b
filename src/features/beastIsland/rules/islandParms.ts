import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/* The single numbers of the beasts' islands. Durations are in seconds, speeds in percent. */

type Range = readonly [low: number, high: number];

const parm = <T>(row: number): T | undefined => RefData.parmOf(Ref.BeastIslandParm, row);
const number = (id: number): number => parm<number>(id) ?? 0;
const list = <T>(id: number): readonly T[] => parm<readonly T[]>(id) ?? [];

/** What a fight costs. */
export const fightPrice = () => list<Asset>(1);
export const mostEnergy = () => number(2);
/** Until one more point of energy has grown. */
export const energyTime = () => number(3);
/** From one find of a search to the next. */
export const findTime = () => number(4);
/** How many searches may run at once from a floor on. */
export const searchSlots = () => list<readonly [floor: number, slots: number]>(7);
/** By how much an hourglass extends a search; each such time has a box of its own. */
export const extension = () => number(9);
export const longestSearch = () => number(10);
/** The lengths that a search can begin with. */
export const searchLengths = () => list<number>(12);
export const starSpeeds = () => list<readonly [stars: Range, percent: number]>(13);
export const mostStarSpeed = () => number(14);
export const countrySpeed = () => number(15);
export const mostCountrySpeed = () => number(16);
/** Of one point of energy. */
export const energyPrice = () => list<Asset>(17)[0];
/** How many points a player may buy a day. */
export const energyForSale = () => number(19);
