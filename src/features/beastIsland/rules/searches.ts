import { ASSET } from '../../../base/ASSET';
import { HeroCountry } from '../../../base/Define';
import { ItemSubType } from '../../../base/ItemDefine';
import type { Asset, BeastIslandPlunderRow } from '../../../base/tables';
import type { Rec } from '../../../net/schema/fields';
import {
  countrySpeed,
  extension,
  findTime,
  longestSearch,
  mostCountrySpeed,
  mostStarSpeed,
  searchLengths,
  searchSlots,
  starSpeeds,
} from './islandParms';

/*
 * Heroes search an island for some hours and make finds at regular intervals. An extended search offers a box
 * after each period of one extension's length; all other finds are paid out at its end.
 */

export enum SearchState {
  /** No search runs on the site. */
  Normal = 0,
  Ing = 1,
  /** The search is over, and its finds can be taken. */
  Finish = 2,
  Lock = 3,
  /** The search still runs, and a box can be taken. */
  Box = 4,
}

/** Most heroes in one search. */
export const SEARCHERS = 8;

type Search = Pick<Rec<'IslandSearch'>, 'tsp' | 'dtime' | 'add' | 'box'>;

/** How many searches may run at once. */
export function slotsAt(ceng: number): number {
  const slots = searchSlots();
  const closed = slots.findIndex(([floor]) => floor > ceng);
  return (closed < 0 ? slots : slots.slice(0, closed)).at(-1)?.[1] ?? 0;
}

/** Server time in seconds when a search ends; 0 without a search. */
export const endOf = (search?: Search): number =>
  search?.tsp ? search.tsp + (searchLengths()[search.dtime] ?? 0) + search.add * extension() : 0;

export function stateOf(
  site: Pick<BeastIslandPlunderRow, 'unlock_id'> | undefined,
  search: Search | undefined,
  { ceng, now }: { ceng: number; now: number },
): SearchState {
  if (!site || ceng < site.unlock_id) return SearchState.Lock;
  if (!search?.tsp) return SearchState.Normal;
  if (now >= endOf(search)) return SearchState.Finish;
  const boxes = Math.floor((now - search.tsp) / extension());
  return search.add > 0 && boxes > search.box ? SearchState.Box : SearchState.Ing;
}

/** Server time in seconds when the next box or the end of the search is due; 0 when nothing is due any more. */
export function nextDue(search: Search | undefined, now: number): number {
  const end = endOf(search);
  if (!search || end <= now) return 0;
  if (search.add === 0) return end;
  const passed = Math.floor((now - search.tsp) / extension());
  return Math.min(search.tsp + (passed + 1) * extension(), end);
}

/** One hourglass. */
export const EXTENSION_PRICE: Asset = [ASSET.item, ItemSubType.BeastIslandAddTime, 1];

/** Whether one more extension fits: the whole search must stay shorter than the longest time. */
export const mayExtend = (search: Search): boolean =>
  endOf(search) - search.tsp + extension() < longestSearch();

/** Number of finds after some seconds; `speed` is the team's bonus in percent. */
export const findsAfter = (seconds: number, speed: number): number =>
  Math.floor((Math.max(0, seconds) * (100 + speed)) / 100 / findTime());

// ---------------------------------------------------------------- how fast a team is

/** A hero of the team; null and undefined stand for empty places. */
type Searcher = { country?: number; star?: number } | null | undefined;

/** Gods and devils count as members of the largest country group. */
const WILD: readonly (number | undefined)[] = [HeroCountry.God, HeroCountry.Devil];

/** Speed bonus in percent for heroes of the same country. */
export function countrySpeedOf(team: readonly Searcher[]): number {
  const heroes = team.filter((hero) => hero !== null && hero !== undefined);
  const counts = new Map<number | undefined, number>();
  for (const { country } of heroes)
    if (!WILD.includes(country)) counts.set(country, (counts.get(country) ?? 0) + 1);
  const [most = 0, ...others] = [...counts.values()].sort((a, b) => b - a);
  const wild = heroes.filter(({ country }) => WILD.includes(country)).length;
  const terms = [most + wild, ...others].map((count) => (count === SEARCHERS ? count : count - 1));
  const speed = countrySpeed() * terms.reduce((sum, term) => sum + term, 0);
  return Math.min(Math.max(speed, 0), mostCountrySpeed());
}

export function starSpeedOf(team: readonly Searcher[]): number {
  const speeds = starSpeeds();
  const speedOf = (star = 0): number =>
    speeds.find(([[low, high]]) => star > 0 && star >= low && star <= high)?.[1] ?? 0;
  const sum = team.reduce((total, hero) => total + speedOf(hero?.star), 0);
  return Math.min(sum, mostStarSpeed());
}

export const speedOf = (team: readonly Searcher[]): number => countrySpeedOf(team) + starSpeedOf(team);
