import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

/** Each row of levels leads to the next one, the last row to the highest level. */
export const topPlayerLevel = (): number => (RefData.getRefData(Ref.Lord)?.length ?? 0) + 1;

/** The experience that leads from a level to the next; 0 at the top. */
export const levelCost = (level: number): number =>
  RefData.getRefDic(Ref.Lord, 'Role_level')?.get(level)?.RoleExpCost ?? 0;

/** Where so much experience leads from a level. */
export function riseTo(level: number, exp: number): { level: number; exp: number } {
  let [at, left] = [level, exp];
  for (let cost; (cost = levelCost(at)) > 0 && left >= cost && at < topPlayerLevel(); at++) left -= cost;
  return { level: at, exp: left };
}
