import { type HeroCountry, TeamType } from '../../src/base/Define';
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
export interface Fighter extends OwnedHeroRecord {
  id: number;
  eid: number;
  eqs: number[];
  sts: Rec<'StoneRecord'>[];
  wp: Rec<'WeaponRecord'> | null;
}

/** A team by place; null for an empty place. */
export type Team = readonly (Fighter | null)[];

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
  /** The team for a system; the strongest heroes if the person has chosen none. */
  team(sysId: number, type: TeamType, index?: number): Team;
}

// ---------------------------------------------------------------- teams

export const teamIds = (sysId: number, type: TeamType): readonly number[] => {
  const row = listOf(Ref.TeamArray).find((one) => one.sysId === sysId);
  return (type === TeamType.Atk ? row?.att : row?.def) ?? [];
};

export const membersOf = (team: Team): Fighter[] => team.filter((one) => one !== null);

/** The team with only its first heroes, each of them in his place. */
export function firstOf(team: Team, count: number): Team {
  const first = membersOf(team).slice(0, count);
  return team.map((one) => (one && first.includes(one) ? one : null));
}

/** Ids of a team's heroes by place, 0 for an empty one. */
export const eidsOf = (team: Team): number[] => team.map((one) => one?.eid ?? 0);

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
export function teamPower(places: Team): number {
  const team = membersOf(places);
  const [first] = team;
  if (!first) return 0;
  const before = counted.get(first) ?? [];
  const same = before.find((one) => areSame(one.team, team));
  if (same) return same.power;
  const power = countPower(team);
  counted.set(first, [{ team, power }, ...before].slice(0, KEPT_TEAMS));
  return power;
}

const areSame = (one: readonly Fighter[], other: readonly Fighter[]): boolean =>
  one.length === other.length && one.every((fighter, at) => fighter === other[at]);
