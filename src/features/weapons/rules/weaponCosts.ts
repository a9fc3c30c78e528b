import { ConfigEnum } from '../../../base/ConfigEnum';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset } from '../../../base/tables';

/** The levels of a new weapon, one for each common attribute. */
export const FIRST_LEVELS: readonly number[] = [1, 1, 1, 1, 1, 1];

export const levelSum = (levels: readonly number[] | null | undefined): number =>
  (levels ?? []).reduce((sum, level) => sum + level, 0);

/** Cost of the level that raises the sum of levels to `sum`; undefined after the last level. */
export const levelCost = (sum: number): Asset[] | undefined =>
  RefData.getRefData(Ref.WeaponExpend)?.find(({ weaponLvSum }) => sum <= weaponLvSum)?.expend;

/** The cost of each level and each washing of a weapon. */
export function spentOn({ lvs, wt }: { lvs: readonly number[]; wt: number }): Asset[] {
  const first = FIRST_LEVELS.length + 1;
  const levels = Array.from({ length: levelSum(lvs) - FIRST_LEVELS.length }, (_, at) =>
    levelCost(first + at),
  );
  const washing = RefData.getParm(ConfigEnum.WeaponWashCost)!;
  return [...levels.flatMap((cost) => cost ?? []), ...Array.from({ length: wt }, () => washing)];
}

/** Whether a weapon has levels or washed attributes that a reset would change. */
export const hasGrown = ({ lvs, wa }: { lvs: readonly number[] | null; wa: readonly number[] | null }) =>
  levelSum(lvs) > FIRST_LEVELS.length || Boolean(wa?.length);

/** The highest level of each attribute at a grade. */
export const levelLimit = (grade: number): number =>
  RefData.getRefDic(Ref.WeaponStrengthen, 'gradeId')?.get(grade)?.weaponLvLimit ?? 1;

/** Costs of the next levels that the grade allows, at most `most` of them. */
export function nextLevels(
  lvs: readonly number[] | null | undefined,
  grade: number,
  most: number,
): Asset[][] {
  const sum = levelSum(lvs);
  const left = levelLimit(grade) * FIRST_LEVELS.length - sum;
  const prices = Array.from({ length: Math.max(0, Math.min(most, left)) }, (_, at) =>
    levelCost(sum + at + 1),
  );
  const end = prices.findIndex((price) => !price?.length);
  return (end < 0 ? prices : prices.slice(0, end)) as Asset[][];
}

/** Cost of a washing; more for each locked place. */
export function washCost(locked: number): Asset[] {
  const price = RefData.getParm(ConfigEnum.WeaponWashCost);
  const extra = RefData.getParm(ConfigEnum.WeaponWashCostByLock)?.[locked - 1];
  return [...(price ? [price] : []), ...(extra ? [extra] : [])];
}

/** The stars (in tenths) from which legends can wear weapons; other heroes never can. */
export const weaponStar = (): number => RefData.getParm(ConfigEnum.WeaponOpen)?.[0] ?? Infinity;
