import { EquipType } from '../../../base/Define';
import { PKey } from '../../../base/PKey';
import { Ref } from '../../../base/Ref';
import type { Tables } from '../../../base/tables';
import { RefData } from '../../../base/RefData';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { addPropary, createPropary, getAttrPropary, multiplyPropary } from './PropUtils';

/** A course of the casting college and its level. */
export interface CourseRecord {
  id: number;
  lv: number;
}

/** The properties that courses raise, by equipment type: [property, key of the bonus in ten-thousandths] */
const SLOT_BONUS: Record<number, [PKey, PKey][]> = {
  [EquipType.Helmet]: [
    [PKey.damage, PKey.helmetDamage],
    [PKey.phyDefence, PKey.helmetPhyDefence],
  ],
  [EquipType.Weapon]: [
    [PKey.damage, PKey.weaponDamage],
    [PKey.maxHp, PKey.weaponMaxHp],
  ],
  [EquipType.Boots]: [
    [PKey.maxHp, PKey.bootsMaxHp],
    [PKey.phyDefence, PKey.bootsPhyDefence],
  ],
  [EquipType.Clothes]: [
    [PKey.maxHp, PKey.armorMaxHp],
    [PKey.phyDefence, PKey.armorPhyDefence],
  ],
};

/** Properties of worn equipment. */
export class EquipUtil {
  static getEquipBaseProperty(equipId: number): number[] {
    return getAttrPropary(DuelDataMgr.EquipRef?.get(equipId)?.attr);
  }

  /** The properties that courses give; a course at its highest level adds a bonus. */
  static getEquipCourseProperty(courses: CourseRecord[]): number[] {
    const rows: Map<number, Tables['collegeCourse']> | undefined = RefData.getRefDic(Ref.collegeCourse, 'id');
    const sum = createPropary();
    for (const { id, lv } of courses) {
      const row = rows?.get(id);
      if (!row) continue;
      for (const attr of row.attr) addPropary(multiplyPropary(lv, getAttrPropary(attr)), sum);
      if (lv !== row.level) continue;
      for (const attr of row.maxLevelAttr) addPropary(getAttrPropary(attr), sum);
    }
    return sum;
  }

  /** The properties of one piece, raised by the courses; zeros for an empty slot (0) */
  static calcEquipProp(equipId: number, courses: CourseRecord[]): number[] {
    return withSlotBonus(equipId, EquipUtil.getEquipCourseProperty(courses));
  }

  static calcEqsProp(equipIds: number[], courses: CourseRecord[]): number[] {
    const bonus = EquipUtil.getEquipCourseProperty(courses);
    const sum = createPropary();
    for (const equipId of equipIds) if (equipId > 0) addPropary(withSlotBonus(equipId, bonus), sum);
    return sum;
  }
}

function withSlotBonus(equipId: number, bonus: number[]): number[] {
  if (equipId <= 0) return createPropary();
  const ary = EquipUtil.getEquipBaseProperty(equipId);
  const type = DuelDataMgr.EquipRef?.get(equipId)?.type ?? 0;
  for (const [key, bonusKey] of SLOT_BONUS[type] ?? []) ary[key] *= 1 + bonus[bonusKey] / 10000;
  return ary;
}
