import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/** The highest level. Each row of the table leads to the next level, so there is one more level than rows. */
export const topPlayerLevel = (): number => (RefData.getRefData(Ref.Lord)?.length ?? 0) + 1;

/** Experience needed from this level to the next; 0 at the highest level. */
export const levelCost = (level: number): number =>
  RefData.getRefDic(Ref.Lord, 'Role_level')?.get(level)?.RoleExpCost ?? 0;

/** The level and the remaining experience after adding `exp`. */
export function riseTo(level: number, exp: number): { level: number; exp: number } {
  let [at, left] = [level, exp];
  for (let cost; (cost = levelCost(at)) > 0 && left >= cost && at < topPlayerLevel(); at++) left -= cost;
  return { level: at, exp: left };
}
