import { PKey } from '../../../base/PKey';
import type { PropertyPair } from '../../../base/tables';
import { DuelDataMgr } from '../defs/DuelDataMgr';
import { BattleMode, PveSkillLength, PvpSkillLength } from '../defs/DuelEnums';
import { BeastUtil } from './BeastUtil';
import { type CourseRecord, EquipUtil } from './EquipUtil';
import { PowerFormula } from './PowerFormula';
import {
  addPropary,
  Ary2Propary,
  ceilPropary,
  createPropary,
  getAoePropary,
  getAttrPropary,
  getRowPropary,
  type GroupMap,
  multiplyPropary,
  transPercentPropary,
  wholePower,
} from './PropUtils';
import { type StoneRecord, StoneUtil } from './StoneUtil';
import { type WeaponRecord, WeaponUtil } from './WeaponUtil';

/** Everything that makes up a hero's properties; all but `id` may be missing. */
export interface HeroPropertyRecord {
  /** The family id. */
  id: number;
  lv?: number;
  /** In tenths of a star: 45 is four and a half. */
  star?: number;
  /** Worn equipment ids, 0 for an empty slot. */
  eqs?: number[] | null;
  /** Courses of the casting college. */
  eqcs?: CourseRecord[] | null;
  sts?: (StoneRecord | null | undefined)[] | null;
  wp?: WeaponRecord | null;
  /** Bonuses of the line-up */
  halo?: PropertyPair[] | null;
  /** The properties that the player's pets give this hero */
  bt?: number[] | null;
  pills?: PropertyPair[] | null;
  /** Area bonuses by mask, and a mask that applies in addition to the hero's own */
  aoe?: GroupMap | null;
  aoeType?: number;
  /** Added after the percentages have been applied */
  lvadd?: PropertyPair[] | null;
  /** An overall bonus in ten-thousandths. */
  eff?: number;
}

/** All sources of an owned hero's strength. Every field is required, so that callers cannot forget one. */
export type OwnedHeroRecord = Required<
  Omit<HeroPropertyRecord, 'halo' | 'aoe' | 'aoeType' | 'lvadd' | 'eff'>
>;

export interface HeroSkillRecord {
  /** The family id. */
  id: number;
  lv: number;
  star?: number;
  wq?: { gr: number } | null;
  /** Ids of the worn stones. */
  stone?: number[] | null;
}

type SkillSlot = 'skill1' | 'skill2' | 'skill3' | 'skill4' | 'skill5' | 'skill6' | 'skill7' | 'skill8';

/** A hero's properties, skills and power. */
export class HeroUtil {
  static getHeroBaseProperty(familyId: number): number[] {
    const hero = DuelDataMgr.getHeroRef(familyId);
    return addPropary(getAttrPropary(hero?.initial_attribute), getRowPropary(hero));
  }

  /** The growth row of a star value: 10, 20, 30, 40, 45, 50, 60 and so on; values between count as the lower. */
  static _star2idx(star: number): number {
    const stars = star / 10;
    return stars > 4 ? Math.floor(stars) : Math.floor(Math.max(stars, 1)) - 1;
  }

  static calcHeroStarLvProp(familyId: number, star: number, lv: number): number[] {
    const growth = DuelDataMgr.HeroAttrRef?.get(DuelDataMgr.getHeroRef(familyId)?.grow_attribute ?? 0);
    const row = HeroUtil._star2idx(star);
    const ary = createPropary();
    ary[PKey.damage] = growth?.damage[row]?.[lv - 1] ?? 0;
    ary[PKey.phyDefence] = growth?.phyDefence[row]?.[lv - 1] ?? 0;
    ary[PKey.maxHp] = growth?.maxHp[row]?.[lv - 1] ?? 0;
    return ary;
  }

  /** The whole property array of a hero, as screens show it and battles start from it. */
  static makeHeroProperty(hero: HeroPropertyRecord): number[] {
    const ary = sumOfSources(hero);
    transPercentPropary(ary);
    addPropary(Ary2Propary(hero.lvadd), ary);
    if (hero.eff) multiplyPropary(Math.max((10000 + hero.eff) / 10000, 0), ary);
    ary[PKey.hp] = ary[PKey.maxHp];
    return ceilPropary(ary);
  }

  /** Scales an array by the grade of a PvE unit, in place. */
  static getHeroJieProperty(grade: number, ary: number[]): number[] {
    const factor = wholePower(1.4, grade - 1);
    ary[PKey.maxHp] = Math.ceil(ary[PKey.maxHp] * wholePower(2.8, grade - 1));
    ary[PKey.damage] = Math.ceil(ary[PKey.damage] * factor);
    ary[PKey.phyDefence] = Math.ceil(ary[PKey.phyDefence] * factor);
    ary[PKey.moveSpd] = Math.ceil(ary[PKey.moveSpd] * (1.1 - 0.1 * grade));
    ary[PKey.attackRange] += 30 * (grade - 1);
    ary[PKey.hp] = ary[PKey.maxHp];
    return ary;
  }

  /** The skills that level, stars and weapon have unlocked, -1 for the others: 3 for PvE; 5 for PvP, then the stones' skill. */
  static getHeroSkillAry(hero: HeroSkillRecord, isPvp = false): number[] {
    const row = DuelDataMgr.getHeroRef(hero.id);
    const levels = unlockedLevels(hero);
    const first = isPvp ? PveSkillLength + 1 : 1;
    const skills: number[] = [];
    for (let i = 0; i < (isPvp ? PvpSkillLength : PveSkillLength); i++) {
      const slot = first + i;
      skills.push(row?.[`skill${slot}` as SkillSlot]?.[(levels.get(slot) ?? 0) - 1] || -1);
    }
    if (isPvp && hero.stone) skills.push(StoneUtil.getStoneSuitSkill(hero.stone));
    return skills;
  }

  static calcHeroPowerByPVP(ary: number[]): number {
    return PowerFormula.CalcPower(ary, 5, BattleMode.pvp);
  }

  /** `bonus` in per cent. */
  static calcHeroPowerByPVE(ary: number[], grade: number, bonus = 0): number {
    return PowerFormula.CalcPower2(ary, grade, BattleMode.pve, bonus);
  }
}

function sumOfSources(hero: HeroPropertyRecord): number[] {
  const courses = hero.eqcs ?? [];
  const ary = HeroUtil.getHeroBaseProperty(hero.id);
  if (hero.star && hero.lv) addPropary(HeroUtil.calcHeroStarLvProp(hero.id, hero.star, hero.lv), ary);
  if (hero.eqs) addPropary(EquipUtil.calcEqsProp(hero.eqs, courses), ary);
  if (hero.sts) addPropary(StoneUtil.calcStsProp(hero.sts), ary);
  if (hero.wp) addPropary(WeaponUtil.calcWeaponProp(hero.wp), ary);
  for (const [key, value] of hero.halo ?? []) ary[key] += value;
  addPropary(hero.bt, ary);
  if (courses.length > 0) addPropary(EquipUtil.getEquipCourseProperty(courses), ary);
  if (hero.pills) addPropary(Ary2Propary(hero.pills), ary);
  if (hero.aoe) {
    const mask = BeastUtil.getBeastHeroType(hero.id) + (hero.aoeType ?? 0);
    addPropary(getAoePropary(hero.aoe, mask), ary);
  }
  return ary;
}

/** The unlocked level by skill slot. In each table, the first row out of reach keeps out those after it. */
function unlockedLevels(hero: HeroSkillRecord): Map<number, number> {
  const levels = new Map<number, number>();
  for (const row of DuelDataMgr.HeroSkillRef?.values() ?? []) {
    if (row.heroLevel > hero.lv) break;
    levels.set(row.getSkill, row.skillLv);
  }
  if (!hero.star) return levels;
  for (const row of DuelDataMgr.HeroSkill2Ref?.values() ?? []) {
    if (row.heroStar > hero.star || row.gradeId > (hero.wq?.gr ?? 0)) break;
    levels.set(row.getSkill, row.skillLv);
  }
  return levels;
}
