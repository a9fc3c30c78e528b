import { HeroCountry } from '../../../base/Define';
import type { BeastIslandPlunderRow } from '../../../base/tables';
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
 * Heroes search an island for some hours, and find something again and again. An extended search has a box for each
 * extension's time since its start; all the rest waits at its end.
 */

export enum SearchState {
  /** Nobody is there. */
  Normal = 0,
  Ing = 1,
  /** The time is over, and the finds wait. */
  Finish = 2,
  Lock = 3,
  /** It goes on, and a box waits. */
  Box = 4,
}

/** As many heroes as may go together. */
export const SEARCHERS = 8;

type Search = Pick<Rec<'IslandSearch'>, 'tsp' | 'dtime' | 'add' | 'box'>;

/** How many searches may run at once. */
export function slotsAt(ceng: number): number {
  const slots = searchSlots();
  const closed = slots.findIndex(([floor]) => floor > ceng);
  return (closed < 0 ? slots : slots.slice(0, closed)).at(-1)?.[1] ?? 0;
}

/** 0 when nobody searches there. */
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

/** When the next box or the end falls due, in seconds; 0 when nothing does any more. */
export function nextDue(search: Search | undefined, now: number): number {
  const end = endOf(search);
  if (!search || end <= now) return 0;
  if (search.add === 0) return end;
  const passed = Math.floor((now - search.tsp) / extension());
  return Math.min(search.tsp + (passed + 1) * extension(), end);
}

/** Whether one more extension still fits: the longest time itself is too long. */
export const mayExtend = (search: Search): boolean =>
  endOf(search) - search.tsp + extension() < longestSearch();

/** What a search has found after some seconds with a speed in percent. */
export const findsAfter = (seconds: number, speed: number): number =>
  Math.floor((Math.max(0, seconds) * (100 + speed)) / 100 / findTime());

// ---------------------------------------------------------------- how fast a team is

/** Holes of a team are allowed. */
type Searcher = { country?: number; star?: number } | null | undefined;

/** Gods and devils go with anybody. */
const WILD: readonly (number | undefined)[] = [HeroCountry.God, HeroCountry.Devil];

/** Those of one country help each other. */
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
