import type { PKey } from '../../../base/PKey';
import type { PickItem, StoneAttribute } from '../StoneDefine';
import { kindOf } from '../rules/stoneCosts';
import type { ChildAttrs } from './UIStoneSortChildAttr';

export interface StoneFilter {
  /** 0 or less for any set. */
  suitId: number;
  /** For each list, one of the values must match; an empty list accepts everything. */
  stars: readonly number[];
  places: readonly number[];
  /** Numbers of further attributes; 1 also accepts stones without any. */
  counts: readonly number[];
  main: PKey | 0;
  children: ChildAttrs;
}

const isSameSuitType = ({ stone }: PickItem, suitId: number): boolean =>
  suitId <= 0 || kindOf(stone.id)?.suitId === suitId;

const hasAny = (attributes: readonly StoneAttribute[] = [], keys: readonly PKey[]): boolean =>
  attributes.some(([key]) => keys.includes(key));

/**
 * Whether a stone matches a filter. Suit and excluded attributes only narrow the result: without any other condition,
 * no stone matches.
 */
export function fitsFilter(row: PickItem, filter: StoneFilter): boolean {
  const { stone, star, pos } = row;
  const { suitId, stars, places, counts, main, children } = filter;
  const [included, excluded] = children;
  const allows = (values: readonly number[], value: number): boolean =>
    values.length === 0 || values.includes(value);
  const asks = [stars, places, counts, included].some(({ length }) => length > 0) || main > 0;
  return (
    asks &&
    isSameSuitType(row, suitId) &&
    !hasAny(stone.saAttr, excluded) &&
    allows(stars, star) &&
    allows(places, pos) &&
    allows(counts, Math.max(stone.saAttr?.length ?? 0, 1)) &&
    (main === 0 || hasAny(stone.maAttr, [main])) &&
    (included.length === 0 || hasAny(stone.saAttr, included))
  );
}
