import type { HeroCountry, TeamType } from '../../src/base/Define';
import { Ref } from '../../src/base/Ref';
import type { PassId } from '../../src/base/tables';
import type { BeastRecord } from '../../src/battle/engine/formulas/BeastUtil';
import {
  type HeroPropertyRecord,
  HeroUtil,
  type OwnedHeroRecord,
} from '../../src/battle/engine/formulas/HeroUtil';
import { type CountryBuff, countryBuffOf, haloPropOf } from '../../src/features/lineup/rules/countryBonus';
import type { Rec, RespSent } from '../../src/net/schema/fields';
import { listOf, rowsOf } from '../tables';

export type Intro = NonNullable<RespSent<'PlayerOnline'>['intro']>;

/** A hero with everything that adds to his strength. */
export interface Fighter extends OwnedHeroRecord, Placed {
  eid: number;
  eqs: number[];
  sts: Rec<'StoneRecord'>[];
  wp: Rec<'WeaponRecord'> | null;
}

export interface Placed {
  id: number;
  /** The place in a team, from 1 on. It may be missing where no place before it is empty. */
  place?: number;
}

/**
 * A player or an inhabitant, as lists, cards and battles show them. No feature needs to know which of the two it has.
 */
export interface Person {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  /** The last pass of the campaign that this person has won. */
  readonly pass: PassId;
  /** Power of the strongest heroes together. */
  readonly power: number;
  /** Power of the strongest heroes of one country together. */
  powerOf(country: HeroCountry): number;
  /** Basic data of this person. Lists show `people.introOf`, which includes what features add. */
  readonly intro: Intro;
  /** The heroes, the strongest first; not all of them if there are many. */
  readonly fighters: readonly Fighter[];
  /** Any hero of this person. */
  hero(eid: number): Fighter | undefined;
  /** Pets of level 0 are still asleep. */
  readonly pets: readonly BeastRecord[];
  /** The team for a system, in the order of its places; the strongest heroes if the person has chosen none. */
  team(sysId: number, type: TeamType, index?: number): Fighter[];
}

// ---------------------------------------------------------------- teams

export const teamIds = (sysId: number, type: TeamType): readonly number[] => {
  const row = listOf(Ref.TeamArray).find((one) => one.sysId === sysId);
  return (type === ATTACK ? row?.att : row?.def) ?? [];
};
const ATTACK: TeamType.Atk = 1;

/** The place of the fighter at an index of a team, from 1 on. */
export const placeOf = ({ place }: Placed, at: number): number => place ?? at + 1;

/** A number of each fighter of a team, by place; 0 for an empty place. */
export function byPlace(team: readonly Fighter[], numberOf: (fighter: Fighter) => number): number[] {
  const numbers = new Map(team.map((fighter, at) => [placeOf(fighter, at), numberOf(fighter)]));
  return Array.from({ length: Math.max(0, ...numbers.keys()) }, (_, at) => numbers.get(at + 1) ?? 0);
}

/** Fighters behind an empty place, so that their power is computed only once. */
const moved = new WeakMap<Fighter, Map<number, Fighter>>();

function movedTo(place: number, fighter: Fighter): Fighter {
  const known = moved.get(fighter) ?? new Map<number, Fighter>();
  moved.set(fighter, known);
  const there = known.get(place) ?? { ...fighter, place };
  known.set(place, there);
  return there;
}

/** The team that stands on some places, of which some are empty. */
export const teamOn = (places: readonly (Fighter | undefined)[]): Fighter[] =>
  places
    .flatMap((fighter, at) => (fighter ? [{ fighter, place: at + 1 }] : []))
    .map(({ fighter, place }, at) => (place > at + 1 ? movedTo(place, fighter) : fighter));

// ---------------------------------------------------------------- power

export const countryOf = (family: number): HeroCountry => rowsOf(Ref.Hero).get(family)!.country;

/** A hero's power, as the client shows it. */
export const powerOf = (hero: HeroPropertyRecord): number =>
  HeroUtil.calcHeroPowerByPVP(HeroUtil.makeHeroProperty(hero));

/** The bonus that a team gets for the countries of its heroes. */
export const bonusOf = (team: readonly Fighter[]): CountryBuff => countryBuffOf(team.map(({ id }) => id));

/** Cached power of fighters, by the bonus of their team as JSON. */
const known = new WeakMap<Fighter, Map<string, number>>();

function countPower(team: readonly Fighter[]): number {
  const bonus = bonusOf(team);
  const key = JSON.stringify(bonus);
  return team.reduce((sum, fighter) => {
    if (!known.has(fighter)) known.set(fighter, new Map());
    const powers = known.get(fighter)!;
    if (!powers.has(key)) powers.set(key, powerOf({ ...fighter, halo: haloPropOf(bonus) }));
    return sum + powers.get(key)!;
  }, 0);
}

interface Counted {
  team: readonly Fighter[];
  power: number;
}
/** Cached teams by their first fighter, the latest first: lists show the same teams again and again. */
const counted = new WeakMap<Fighter, readonly Counted[]>();
/** Cached teams for each first fighter, who may lead a different team in each arena. */
const KEPT_TEAMS = 4;

/** The power of a team, including the bonus for its countries. */
export function teamPower(team: readonly Fighter[]): number {
  const [first] = team;
  if (!first) return 0;
  const before = counted.get(first) ?? [];
  const same = before.find((one) => areSame(one.team, team));
  if (same) return same.power;
  const power = countPower(team);
  counted.set(first, [{ team: [...team], power }, ...before].slice(0, KEPT_TEAMS));
  return power;
}

const areSame = (one: readonly Fighter[], other: readonly Fighter[]): boolean =>
  one.length === other.length && one.every((fighter, at) => fighter === other[at]);
