import { Ref, RefDir } from '../../../base/Ref';
import { DuelDataMgr, type RefTable } from './DuelDataMgr';
import { DuelFrameDataMgr } from './DuelFrameDataMgr';
import type { AttributeRow } from './rows';
import { SkillRawData } from './SkillRawData';

/** Returns a table by its key field, which is "id" by default. */
export type RefGetter = (path: string, key?: string) => any;

type Slot = Exclude<keyof typeof DuelDataMgr, 'prototype' | `get${string}`>;

/** Tables with properties. The game merges their rows, so ids must differ between them. */
export const ATTRIBUTE_TABLES: readonly string[] = [
  Ref.ChapAttr,
  Ref.EquipAttr,
  Ref.OtherAttr,
  Ref.TowerAttr,
  Ref.StoneAttr,
  Ref.WeaponAttr,
  Ref.CampAttr,
  Ref.ArenaAttr,
  Ref.MazeAttr,
  Ref.WarAttr,
  Ref.ArmyAttr,
  Ref.WitBattleAttr,
  Ref.BeastsLoftAttr,
  Ref.BeastIslandAttr,
  Ref.collegeAttr,
  Ref.mergeArenaAttr,
  Ref.braveTowerAttr,
  Ref.medicinalPowderAttr,
];

/** Fills the battle tables of `DuelDataMgr`. */
export class DuelSetRef {
  /** Runs after every load of the configuration. */
  static initDuelRef(get: RefGetter): void {
    DuelSetRef.SetHeroSkeletonRef(get);
    DuelSetRef.SetHeroBuffRef(get);
    DuelSetRef.SetHeroBuffEffect(get);
    DuelSetRef.SetHeroRef(get);
    DuelSetRef.SetMapHeroLessRef(get);
    DuelSetRef.SetMapHeroMoreRef(get);
    DuelSetRef.SetMapHeroSxRef(get);
    DuelSetRef.SetSkillGUIRef(get);
    DuelSetRef.SetSkillRef(get);
    DuelSetRef.SetAttributRef(get);
    DuelSetRef.SetMLineBattleRef(get);
    DuelSetRef.SetHeroSkillRef(get);
    DuelSetRef.SetHeroSkill2Ref(get);
    DuelSetRef.SetMapAreaRef(get);
    DuelSetRef.SetDuelOther(get);
    DuelSetRef.SetHeroAttrRef(get);
    DuelSetRef.SetEquipRef(get);
    DuelSetRef.SetPowerCoefRef(get);
    DuelSetRef.SetStoneRef(get);
    DuelSetRef.SetStoneCoefRef(get);
    DuelSetRef.SetStoneSuitRef(get);
    DuelSetRef.SetStoneAttributeRef(get);
    DuelSetRef.setBeastsLoftRef(get);
    DuelSetRef.setBeastsLoftConfigRef(get);
    DuelSetRef.SetBeastRef(get);
    DuelSetRef.SetBeastEquipRef(get);
    SkillRawData.clearSkillData(); // both hold rows of the previous tables
    DuelFrameDataMgr.clear();
  }

  static SetHeroSkeletonRef = fill('HeroSkeletonRef', Ref.HERO_SKELETON, 'picId');
  static SetHeroBuffRef = fill('HeroBuffRef', Ref.BUFF_DATA, 'buffId');
  static SetHeroBuffEffect = fill('HeroBuffEffect', Ref.BUFF_EFFECT, 'buffBehaveID');
  static SetHeroRef = fill('HeroRef', Ref.Hero, 'familyId');
  static SetMapHeroLessRef = fill('MapHeroLessRef', Ref.MAP_HEROLESS);
  static SetMapHeroMoreRef = fill('MapHeroMoreRef', Ref.MAP_HEROMORE);
  static SetMapHeroSxRef = fill('MapHeroSxRef', Ref.MapHeroSx);
  static SetSkillGUIRef = fill('SkillGUIRef', RefDir.HERO_SKILL);
  static SetSkillRef = fill('SkillRef', Ref.SKILL_RAW, 'a');
  /** One map of all attribute tables; a later table replaces the row of an earlier one. */
  static SetAttributRef(get: RefGetter): void {
    const merged = new Map<number, AttributeRow>();
    for (const path of ATTRIBUTE_TABLES) {
      table<AttributeRow>(get, path)?.forEach((row, id) => merged.set(id, row));
    }
    DuelDataMgr.AttributRef = merged;
  }

  static SetMLineBattleRef = fill('MLineBattleRef', Ref.MLineBattle, 'a');
  static SetHeroSkillRef = fill('HeroSkillRef', Ref.HeroSkill, 'heroLevel');
  static SetHeroSkill2Ref = fill('HeroSkill2Ref', Ref.HeroSkill2, 'heroStar');
  static SetMapAreaRef = fill('MapAreaRef', Ref.MAP_INFOMATION);
  static SetDuelOther = fill('DuelOtherRef', Ref.DuelOther);
  static SetHeroAttrRef = fill('HeroAttrRef', Ref.HeroAttr);
  static SetEquipRef = fill('EquipRef', Ref.Equip);
  static SetPowerCoefRef = fill('PowerCoefRef', Ref.PowerCoef);
  static SetStoneRef = fill('StoneRef', Ref.Stone);
  static SetStoneCoefRef = fill('StoneCoefRef', Ref.StoneCoefficient);
  static SetStoneSuitRef = fill('StoneSuitRef', Ref.StoneSuit);
  static SetStoneAttributeRef = fill('StoneAttributeRef', Ref.stoneAttribute);
  static setBeastsLoftRef = fill('BeastsLoftRef', Ref.BeastsLoft);
  static setBeastsLoftConfigRef = fill('BeastsLoftConfigRef', Ref.BeastsLoftConfig);
  static SetBeastRef = fill('BeastRef', Ref.BeastsLoft);
  static SetBeastEquipRef = fill('BeastEquipRef', Ref.BeastsLoftEquip);
}

/** Returns a function that loads a table into its field of `DuelDataMgr`. */
function fill(slot: Slot, path: string, key?: string): (get: RefGetter) => void {
  return (get) => Object.assign(DuelDataMgr, { [slot]: table(get, path, key) });
}

/** Loads a table; one without rows arrives as an empty list. */
function table<Row>(get: RefGetter, path: string, key?: string): RefTable<Row> {
  const rows = get(path, key);
  return Array.isArray(rows) ? new Map() : rows;
}
