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

/** A hero with all that makes him strong. */
export interface Fighter extends OwnedHeroRecord {
  eid: number;
  eqs: number[];
  sts: Rec<'StoneRecord'>[];
  wp: Rec<'WeaponRecord'> | null;
}

/**
 * Somebody whom lists, cards and battles show: a player, or one who lives on the server. No feature needs to know which.
 */
export interface Person {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  /** The last pass of the campaign that he has won. */
  readonly pass: PassId;
  /** That of his strongest heroes together. */
  readonly power: number;
  /** That of his strongest of one people. */
  powerOf(country: HeroCountry): number;
  /** What he tells of himself: lists show `people.introOf`, with what features add. */
  readonly intro: Intro;
  /** His heroes, the strongest first; not all of somebody who has many. */
  readonly fighters: readonly Fighter[];
  /** Any of his heroes. */
  hero(eid: number): Fighter | undefined;
  /** Those of level 0 still sleep. */
  readonly pets: readonly BeastRecord[];
  /** Who stands for a system, by place; whoever has chosen nobody sends his strongest. */
  team(sysId: number, type: TeamType, index?: number): Fighter[];
}

// ---------------------------------------------------------------- teams

export const teamIds = (sysId: number, type: TeamType): readonly number[] => {
  const row = listOf(Ref.TeamArray).find((one) => one.sysId === sysId);
  return (type === ATTACK ? row?.att : row?.def) ?? [];
};
const ATTACK: TeamType.Atk = 1;

// ---------------------------------------------------------------- power

export const countryOf = (family: number): HeroCountry => rowsOf(Ref.Hero).get(family)!.country;

/** How strong a hero is, as his player reads it. */
export const powerOf = (hero: HeroPropertyRecord): number =>
  HeroUtil.calcHeroPowerByPVP(HeroUtil.makeHeroProperty(hero));

/** What the peoples of a team earn it. */
export const bonusOf = (team: readonly Fighter[]): CountryBuff => countryBuffOf(team.map(({ id }) => id));

/** By fighter and bonus. */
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
/** By the first of a team, the latest first: lists show the same teams again and again. */
const counted = new WeakMap<Fighter, readonly Counted[]>();
/** Somebody leads a team in each arena. */
const KEPT_TEAMS = 4;

/** How strong a team is where its peoples count. */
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
