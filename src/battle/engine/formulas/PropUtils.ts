import { PKey, PropKeys, PROP_END, PROP_START } from '../../../base/PKey';
import type { PropertyColumns, PropertyPair } from '../../../base/tables';
import { DuelDataMgr } from '../defs/DuelDataMgr';

/*
 * Property arrays: 42 numbers, one for each `PKey`; index 0 is always 0.
 */

/**
 * Property arrays by the heroes they apply to, given as a mask of `BeastForType`; read in ascending order of the masks
 */
export type GroupMap = Record<number, number[]>;

type PropName = keyof typeof PropKeys;

const PROP_NAMES = Object.keys(PropKeys) as PropName[];
const ZEROS: number[] = [];
for (let key = 0; key <= PROP_END; key++) ZEROS.push(0);

export function createPropary(): number[] {
  return ZEROS.slice();
}

/** Adds `source` into `target` and returns `target`. */
export function addPropary(source: readonly number[] | null | undefined, target: number[]): number[] {
  if (!source) return target;
  for (let key = PROP_START; key <= PROP_END; key++) target[key] += source[key] || 0;
  return target;
}

/** Multiplies in place. */
export function multiplyPropary(factor: number, ary: number[]): number[] {
  for (let key = PROP_START; key <= PROP_END; key++) ary[key] = (10000 * factor * ary[key]) / 10000;
  return ary;
}

/** Every value of `source` but 0 replaces that of `target`. */
export function replacePropary(source: readonly number[], target: number[]): number[] {
  for (let key = PROP_START; key <= PROP_END; key++) {
    if (source[key]) target[key] = source[key];
  }
  return target;
}

/** Applies the percentages of damage, defence and max hp to the flat values, in place. */
export function transPercentPropary(ary: number[]): number[] {
  foldPercent(ary, PKey.damage, PKey.addDamage);
  foldPercent(ary, PKey.phyDefence, PKey.addPhyDefence);
  foldPercent(ary, PKey.maxHp, PKey.addHp);
  return ary;
}

/** Rounds down in place. */
export function IntPropary(ary: number[]): number[] {
  for (let key = PROP_START; key <= PROP_END; key++) ary[key] = Math.floor(ary[key]);
  return ary;
}

/** The property columns of a row; a missing row or column counts 0. */
export function Map2Propary(row: PropertyColumns | undefined): number[] {
  const ary = createPropary();
  if (!row) return ary;
  for (const name of PROP_NAMES) ary[PropKeys[name]] = row[name] || 0;
  return ary;
}

export function Propary2Map(ary: readonly number[]): Record<PropName, number> {
  const map = {} as Record<PropName, number>;
  for (const name of PROP_NAMES) map[name] = ary[PropKeys[name]] || 0;
  return map;
}

/** If a key occurs twice, the last pair counts. */
export function Ary2Propary(pairs: readonly PropertyPair[] | null | undefined): number[] {
  const ary = createPropary();
  for (const [key, value] of pairs ?? []) ary[key] = value;
  return ary;
}

/** The pairs of all values but 0. */
export function Propary2Ary(ary: readonly number[]): PropertyPair[] {
  const pairs: PropertyPair[] = [];
  for (let key = PROP_START; key <= PROP_END; key++) {
    if (ary[key]) pairs.push([key, ary[key]]);
  }
  return pairs;
}

/** The sum of all groups that share a bit with the mask. */
export function getAoePropary(groups: GroupMap, mask: number): number[] {
  const sum = createPropary();
  for (const group of Object.keys(groups).map(Number)) {
    if (group & mask) addPropary(groups[group], sum);
  }
  return sum;
}

/** A copy of property arrays with hp, damage and defence scaled by `factor` ten-thousandths. */
export function fixMirrProperty(arrays: Record<string, number[]>, factor: number): Record<string, number[]> {
  const copies: Record<string, number[]> = {};
  for (const [id, ary] of Object.entries(arrays)) {
    copies[id] = ary.slice();
    for (const key of [PKey.hp, PKey.damage, PKey.maxHp, PKey.phyDefence]) {
      copies[id][key] = Math.floor((ary[key] * factor) / 10000);
    }
  }
  return copies;
}

/** Arrays by table row, because a ranking needs the same ones thousands of times */
const known = new WeakMap<PropertyColumns, readonly number[]>();

/** `Map2Propary` for a table row, which must never change */
export function getRowPropary(row: PropertyColumns | undefined): number[] {
  if (!row) return createPropary();
  let ary = known.get(row);
  if (!ary) known.set(row, (ary = Map2Propary(row)));
  return ary.slice();
}

/** A row of the attribute tables as an array; an unknown id adds nothing. */
export function getAttrPropary(attributeId: number | undefined): number[] {
  return getRowPropary(DuelDataMgr.AttributRef?.get(attributeId as number));
}

/** Rounds up into a new array. */
export function ceilPropary(ary: readonly number[]): number[] {
  return ary.map(Math.ceil);
}

/** A power with a whole exponent, by multiplication only: the last bits of `**` differ between machines. */
export function wholePower(base: number, exponent: number): number {
  let power = 1;
  for (let i = Math.abs(exponent); i > 0; i--) power *= base;
  return exponent < 0 ? 1 / power : power;
}

function foldPercent(ary: number[], key: PKey, percentKey: PKey): void {
  if (!ary[percentKey]) return;
  ary[key] *= 1 + ary[percentKey] / 10000;
  ary[percentKey] = 0;
}
