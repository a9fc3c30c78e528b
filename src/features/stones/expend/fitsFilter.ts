import type { PKey } from '../../../base/PKey';
import type { PickItem, StoneAttribute } from '../StoneDefine';
import { kindOf } from '../rules/stoneCosts';
import type { ChildAttrs } from './UIStoneSortChildAttr';

export interface StoneFilter {
  /** 0 or less: any. */
  suitId: number;
  /** Of each list one value must fit; an empty list asks for nothing. */
  stars: readonly number[];
  places: readonly number[];
  /** How many further attributes; 1 also stands for none. */
  counts: readonly number[];
  main: PKey | 0;
  children: ChildAttrs;
}

const hasAny = (attributes: readonly StoneAttribute[] = [], keys: readonly PKey[]): boolean =>
  attributes.some(([key]) => keys.includes(key));

/** The suit and what is excluded only narrow what the other filters choose: alone they choose nothing. */
export function fitsFilter({ stone, star, pos }: PickItem, filter: StoneFilter): boolean {
  const { suitId, stars, places, counts, main, children } = filter;
  const [included, excluded] = children;
  const allows = (values: readonly number[], value: number): boolean =>
    values.length === 0 || values.includes(value);
  const asks = [stars, places, counts, included].some(({ length }) => length > 0) || main > 0;
  return (
    asks &&
    (suitId <= 0 || kindOf(stone.id)?.suitId === suitId) &&
    !hasAny(stone.saAttr, excluded) &&
    allows(stars, star) &&
    allows(places, pos) &&
    allows(counts, Math.max(stone.saAttr?.length ?? 0, 1)) &&
    (main === 0 || hasAny(stone.maAttr, [main])) &&
    (included.length === 0 || hasAny(stone.saAttr, included))
  );
}
