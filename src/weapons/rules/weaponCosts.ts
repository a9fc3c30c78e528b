import { ConfigEnum } from '../../base/ConfigEnum';
import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import type { Asset } from '../../base/tables';

/** The levels of a new weapon, one for each common attribute. */
export const FIRST_LEVELS: readonly number[] = [1, 1, 1, 1, 1, 1];

export const levelSum = (levels: readonly number[] | null | undefined): number =>
  (levels ?? []).reduce((sum, level) => sum + level, 0);

/** The price of the level that brings the sum of levels to this; nothing past the last. */
export const levelCost = (sum: number): Asset[] | undefined =>
  RefData.getRefData(Ref.WeaponExpend)?.find(({ weaponLvSum }) => sum <= weaponLvSum)?.expend;

/** What a weapon's levels and its washing have cost, one by one. */
export function spentOn({ lvs, wt }: { lvs: readonly number[]; wt: number }): Asset[] {
  const first = FIRST_LEVELS.length + 1;
  const levels = Array.from({ length: levelSum(lvs) - FIRST_LEVELS.length }, (_, at) =>
    levelCost(first + at),
  );
  const washing = RefData.getParm(ConfigEnum.WeaponWashCost)!;
  return [...levels.flatMap((cost) => cost ?? []), ...Array.from({ length: wt }, () => washing)];
}
