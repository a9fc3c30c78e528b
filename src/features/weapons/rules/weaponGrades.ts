import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/** Number of attributes that can be washed on a weapon of this grade. */
export const washPlaces = (grade: number): number => (grade < 2 ? 0 : grade);

export interface Merge {
  coins: number;
  /** Stars (in tenths) with which the player must own the weapon's hero. */
  star: number;
}

/**
 * What it costs to make one weapon of a grade from others of its kind; `used` has their grades. They are
 * merged from the lowest grade up. Undefined if they do not make exactly one weapon.
 */
export function mergeOf(used: readonly number[], grade: number): Merge | undefined {
  let [made, coins, star] = [0, 0, 0];
  for (let to = 2; to <= grade; to++) {
    const row = RefData.getRefDic(Ref.WeaponGrade, 'gradeId')?.get(to);
    const below = used.filter((one) => one === to - 1).length + made;
    if (!row || below % (1 + row.needWeapon) !== 0) return undefined;
    made = below / (1 + row.needWeapon);
    coins += made * row.needCoin;
    if (made > 0) star = Math.max(star, row.hero);
  }
  return made === 1 && used.every((one) => one < grade) ? { coins, star } : undefined;
}
