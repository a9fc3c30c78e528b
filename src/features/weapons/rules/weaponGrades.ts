import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

export interface Merge {
  coins: number;
  /** The weapon's hero must be owned with so many stars. */
  star: number;
}

/**
 * What it takes to make one weapon of a grade out of others of its kind, of these grades: as many as each grade takes go
 * into one of them, from the lowest grade up. Nothing when they make less than one, or leave something over.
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
