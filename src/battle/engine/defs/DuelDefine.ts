import type { DuelHeroData } from '../unit/DuelHeroData';
import { DuelHeroGroup } from '../unit/DuelHeroGroup';
import { type DuelType, HeroProperty } from './DuelEnums';
import { DuelDataMgr } from './DuelDataMgr';

export * from './DuelEnums';
export * from './DuelPools';
export * from './DuelPositions';
export * from './DuelSkills';

// ---------------------------------------------------------------- settings: one value for the whole client

/** The battle speed: the engine steps every 10 / `DuelTimeScale` frames. */
export let DuelTimeScale = 1;
/** The chosen speeds, as indices into the speed lists of the battle settings. */
export let ChoiceSpeedUpIndex = 0;
export let PvpChoiceSpeedUpIndex = 0;
/** The highest speeds that the player has unlocked so far */
export let LastSpeedIndex = 0;
export let LastPvpSpeedIndex = 0;
/** Whether the player skips the rest of a series of battles */
export let IsSkipAllDuel = false;
export let IsInBattleByPve = false;
/** Battle types and, at the same places, the states of the board's auto-play (above 0: on). */
export let xiaoAutoKeys: number[] | undefined;
export let xiaoAutoStates: number[] | undefined;

export function setDuelTimeScale(value: number): void {
  DuelTimeScale = value;
}
export function setChoiceSpeedUpIndex(value: number): void {
  ChoiceSpeedUpIndex = value;
}
export function setPvpChoiceSpeedUpIndex(value: number): void {
  PvpChoiceSpeedUpIndex = value;
}
export function setLastSpeedIndex(value: number): void {
  LastSpeedIndex = value;
}
export function setLastPvpSpeedIndex(value: number): void {
  LastPvpSpeedIndex = value;
}
export function setIsSkipAllDuel(value: boolean): void {
  IsSkipAllDuel = value;
}
export function setIsInBattleByPve(value: boolean): void {
  IsInBattleByPve = value;
}
export function setIsXiaoAutoStateByPve(keys: number[], states: number[]): void {
  xiaoAutoKeys = keys;
  xiaoAutoStates = states;
}

type PropertyName = keyof typeof HeroProperty;

const PROPERTY_NAMES = Object.keys(HeroProperty).filter((name) => isNaN(+name)) as PropertyName[];

// ---------------------------------------------------------------- units

/** The unit that stands highest on the screen; one without a view counts as the highest. */
export function compareAtkHeroPos(units: DuelHeroData[]): DuelHeroData {
  return units.reduce((best, unit) => (viewY(unit) > viewY(best) ? unit : best), units[0]);
}

/** The unit that stands lowest on the screen. */
export function compareDefHeroPos(units: DuelHeroData[]): DuelHeroData {
  return units.reduce((best, unit) => (viewY(unit) < viewY(best) ? unit : best), units[0]);
}

/** Ranks units by grade, then by hero id. */
export function getHeroClassScore(unit: DuelHeroData): number {
  return 10000000 * unit._unitid + unit._heroId;
}

/** Sorts units in place, the highest grade first. */
export function compareHeroByClass(units: DuelHeroData[]): DuelHeroData[] {
  return units.sort((a, b) => getHeroClassScore(b) - getHeroClassScore(a));
}

/** Appends the three groups of a side. */
export function initGroupData(_report: unknown, side: DuelType, groups: DuelHeroGroup[]): void {
  for (let id = 0; id < 3; id++) {
    const group = new DuelHeroGroup(id, side);
    group.onInit();
    groups.push(group);
  }
}

/** [max hp, damage] of a unit: each level adds one per cent. */
export function setSXProByLv(level: number, maxHp: number, damage: number): [maxHp: number, damage: number] {
  return [maxHp + maxHp * level * 0.01, damage + damage * level * 0.01];
}

/**
 * The property array of a summoned unit: that of the report for its key or, if there is none, an array made from the
 * hero's row. In the latter the first property is at index 0, unlike in all other arrays.
 */
export function getSummonBaseProperty(
  familyId: number,
  key: number,
  properties: Record<string, number[]>,
): number[] {
  const known = properties[key];
  if (known) return known;
  const hero = DuelDataMgr.getHeroRef(familyId);
  return PROPERTY_NAMES.map((name) => hero?.[name] ?? 0);
}

/** Always 1: no step changes the size of a unit. */
export function getScaleByStep(_step: number, _other?: number): number {
  return 1;
}

/** Always 0: units keep their own fight number. */
export function updateFightNum(..._values: number[]): number {
  return 0;
}

// ---------------------------------------------------------------- named properties

/** Values by name, with the values they started from. */
export interface NamedProperties {
  value: Record<PropertyName, number>;
  base: Record<PropertyName, number>;
}

const GROWN_BY_BASE: ReadonlySet<HeroProperty> = new Set([
  HeroProperty.hp,
  HeroProperty.damage,
  HeroProperty.phyIntensity,
  HeroProperty.mgcIntersity,
  HeroProperty.phyDefence,
  HeroProperty.mgcDefence,
]);

/** Applies a change [property, addend, rate in ten-thousandths]. */
export function setProperty(
  owner: NamedProperties,
  [key, addend, rate]: [HeroProperty, number, number],
): void {
  const name = HeroProperty[key] as PropertyName;
  const { value, base } = owner;
  if (key === HeroProperty.attackSpace) value[name] /= rate / 10000;
  else if (GROWN_BY_BASE.has(key)) value[name] += (base[name] * (rate - 10000)) / 10000 + addend;
  else value[name] = (value[name] * rate) / 10000 + addend;
}

// ---------------------------------------------------------------- helpers

/** A deep copy of plain data. */
export function Duelclone<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map((entry) => Duelclone(entry)) as T;
  const copy = { ...value };
  for (const key in copy) copy[key] = Duelclone(copy[key]);
  return copy;
}

/**
 * Returns a callback that calls `fn` with one list: the bound values, then the callback's own. Without bound values,
 * `fn` gets the callback's own value alone.
 */
export function HandlerFunc<Result>(
  receiver: unknown,
  fn: (argument: any) => Result,
  bound?: unknown[],
): (value?: unknown) => Result {
  return (value) => fn.call(receiver, bound ? bound.concat(value) : value);
}

function viewY(unit: DuelHeroData): number {
  return unit.getViewPos()?.[1] ?? 10000;
}
