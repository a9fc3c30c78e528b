import { PKey } from '../../base/PKey';
import { ceilPropary } from '../../battle/engine/formulas/PropUtils';
import { StoneUtil } from '../../battle/engine/formulas/StoneUtil';
import type { ChangeRow, StoneAttribute, StoneLike } from './StoneDefine';

/* What stones give. */

/** The properties that a screen lists for a team, also those that it does not have. */
export const TEAM_KEYS: readonly PKey[] = [
  PKey.damage,
  PKey.phyDefence,
  PKey.maxHp,
  PKey.critical,
  PKey.bounce,
  PKey.hematophagia,
  PKey.power,
  PKey.combo,
  PKey.speed,
];

/** All that is there, by key. */
export const getAttrDataInfo = (values: readonly number[]): StoneAttribute[] =>
  values.flatMap((value, key): StoneAttribute[] => (value > 0 ? [[key, value]] : []));

export const mainAttributes = ({ id, lv, ma }: StoneLike): StoneAttribute[] =>
  getAttrDataInfo(ceilPropary(StoneUtil.getStoneMProperty(id, ma, lv)));
export const subAttributes = ({ sa }: Pick<StoneLike, 'sa'>): StoneAttribute[] =>
  getAttrDataInfo(ceilPropary(StoneUtil.getStoneSProperty(sa ?? [])));
export const allAttributes = (stone: StoneLike): StoneAttribute[] => [
  ...mainAttributes(stone),
  ...subAttributes(stone),
];

/** What changes when a stone rises: its attributes at one level beside the first one's value at the next. */
export function levelChange(before: StoneAttribute[], after: StoneAttribute[]): ChangeRow[] {
  return before.map(([key, value], at) => [key, value, at === 0 ? after[0]![1] : value]);
}

/** What has changed since an earlier state of a stone. What it has lost is not listed. */
export function changeSince(now: StoneLike, before: StoneLike): ChangeRow[] {
  const compare = (current: StoneAttribute[], former: StoneAttribute[]): ChangeRow[] =>
    current.map(([key, value]) => {
      const there = former.find(([one]) => one === key);
      return [key, there?.[1] ?? value, value, !there];
    });
  return [
    ...compare(mainAttributes(now), mainAttributes(before)),
    ...compare(subAttributes(now), subAttributes(before)),
  ];
}

/** The rows of a comparison after the first one, two to a line, with room for four at least. */
const LEAST_ROWS = 4;
export function inPairs([first = [], ...rest]: ChangeRow[]): ChangeRow[][] {
  const pairs: ChangeRow[][] = [[first]];
  for (let at = 0; at < Math.max(rest.length, LEAST_ROWS); at += 2)
    pairs.push([rest[at] ?? [], rest[at + 1] ?? []]);
  return pairs;
}
