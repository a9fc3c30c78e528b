import { Ref } from '../base/Ref';
import type { Asset, HeroSkill2Row, WeaponGradeRow, WeaponRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';

/* What the tables say of weapons. */

export const kindOf = (id: number): WeaponRow | undefined => RefDataMgr.inst.getRefDic(Ref.Weapon)?.get(id);
export const gradeRowOf = (grade: number): WeaponGradeRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.WeaponGrade, 'gradeId')?.get(grade);
/** The grades there are, from the first to the last. */
export const grades = (): number[] => [
  ...(RefDataMgr.inst.getRefDic(Ref.WeaponStrengthen, 'gradeId')?.keys() ?? []),
];
export const rates = () => RefDataMgr.inst.getRefData(Ref.WeaponRate);

export const SKILL_SLOT = 8;
export const skillRows = (slot: number): HeroSkill2Row[] =>
  (RefDataMgr.inst.getRefData(Ref.HeroSkill2) ?? []).filter(({ getSkill }) => getSkill === slot);

/** How high each of the six levels may rise at a grade. */
export const levelTop = (grade: number): number | undefined =>
  RefDataMgr.inst.getRefDic(Ref.WeaponStrengthen, 'gradeId')?.get(grade)?.weaponLvLimit;

export const expendRows = () => RefDataMgr.inst.getRefData(Ref.WeaponExpend) ?? [];

/** The price of the level that brings the sum of levels to this; nothing past the last. */
export const levelCost = (sum: number): Asset[] | undefined =>
  expendRows().find(({ weaponLvSum }) => sum <= weaponLvSum)?.expend;
