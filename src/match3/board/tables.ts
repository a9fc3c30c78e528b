import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import type { Tables } from '../../base/tables';

/** The organ's row in the tables; undefined for a hero piece. */
export function getOrganRow(toolId: number): Tables['MLineOrgan'] | undefined {
  return RefData.getRefDic(Ref.MLineOrgan, 'ID')?.get(toolId);
}

/** The carried weapon's row. */
export function getWeaponRow(weaponId: number): Tables['MLineitemOrgan'] | undefined {
  return RefData.getRefDic(Ref.MLineitemOrgan, 'sub_id')?.get(weaponId);
}

/** The board skill's row. */
export function getStuntRow(skillId: number): Tables['stunt'] | undefined {
  return RefData.getRefDic(Ref.stunt, 'id')?.get(skillId);
}
