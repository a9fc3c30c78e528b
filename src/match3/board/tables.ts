import { Ref } from '../../base/Ref';
import { RefData, type RefRow } from '../../base/RefData';

/** The organ's row in the tables; undefined for a hero piece. */
export function getOrganRow(toolId: number): RefRow | undefined {
  return RefData.getRefDic(Ref.MLineOrgan, 'ID')?.get(toolId);
}

/** The carried weapon's row. */
export function getWeaponRow(weaponId: number): RefRow | undefined {
  return RefData.getRefDic(Ref.MLineitemOrgan, 'sub_id')?.get(weaponId);
}

/** The board skill's row. */
export function getStuntRow(skillId: number): RefRow | undefined {
  return RefData.getRefDic(Ref.stunt, 'id')?.get(skillId);
}
