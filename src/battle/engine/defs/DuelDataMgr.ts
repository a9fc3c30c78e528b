/*
 * Keeps the battle's configuration tables in static fields and gives callers single rows or whole
 * tables from them. The fields are shared by every caller and start undefined, so a lookup made
 * before they are filled gives undefined instead of throwing. Except for `getHeroRef` and
 * `getStoneAttributeRef`, the getters pass their table and id to one of two helpers at the end,
 * which choose between the row and the table. The helpers differ only in whether 0 counts as an
 * id.
 */
import type {
  AttributeRow,
  BeastConfigRow,
  BeastEquipRow,
  BeastRow,
  BuffDisplayRow,
  BuffRow,
  ChapterBattleRow,
  DisplayRow,
  DuelOtherRow,
  EquipRow,
  GrowthRow,
  HeroRow,
  HeroSkill2Row,
  HeroSkillRow,
  MapAreaRow,
  MapHeroRow,
  PowerCoefRow,
  SkillEffectRow,
  SkillRow,
  StoneAttributeRow,
  StoneCoefficientRow,
  StoneRow,
  StoneSuitRow,
} from './rows';

/** A table by the value of its key field; undefined before the tables are loaded */
export type RefTable<Row> = Map<number, Row> | undefined;

/**
 * The battle tables. `DuelSetRef` fills them once all configuration is loaded.
 *
 * A getter returns a row for an id above 0, and otherwise the whole table: an empty skill slot (-1) is not an id.
 */
export class DuelDataMgr {
  static HeroSkeletonRef: RefTable<DisplayRow>;
  static HeroBuffRef: RefTable<BuffRow>;
  static HeroBuffEffect: RefTable<BuffDisplayRow>;
  static HeroRef: RefTable<HeroRow>;
  /**
   * The `more` flag of `getMapHeroRef` picks between this table and the next. Both are keyed from
   * 0, like `MapHeroSxRef`, so they have to be read through the helper that accepts 0.
   */
  static MapHeroLessRef: RefTable<MapHeroRow>;
  static MapHeroMoreRef: RefTable<MapHeroRow>;
  static MapHeroSxRef: RefTable<MapHeroRow>;
  static SkillGUIRef: RefTable<SkillEffectRow>;
  static SkillRef: RefTable<SkillRow>;
  static AttributRef: RefTable<AttributeRow>;
  static MLineBattleRef: RefTable<ChapterBattleRow>;
  static HeroSkillRef: RefTable<HeroSkillRow>;
  static HeroSkill2Ref: RefTable<HeroSkill2Row>;
  static MapAreaRef: RefTable<MapAreaRow>;
  static DuelOtherRef: RefTable<DuelOtherRow>;
  static HeroAttrRef: RefTable<GrowthRow>;
  static EquipRef: RefTable<EquipRow>;
  static PowerCoefRef: RefTable<PowerCoefRow>;
  static StoneRef: RefTable<StoneRow>;
  static StoneCoefRef: RefTable<StoneCoefficientRow>;
  static StoneSuitRef: RefTable<StoneSuitRow>;
  static StoneAttributeRef: RefTable<StoneAttributeRow>;
  /**
   * Has the same row type as `BeastRef`, so the compiler won't notice if the two are swapped.
   */
  static BeastsLoftRef: RefTable<BeastRow>;
  static BeastsLoftConfigRef: RefTable<BeastConfigRow>;
  static BeastRef: RefTable<BeastRow>;
  static BeastEquipRef: RefTable<BeastEquipRow>;

  /**
   * The overloads tell the compiler what a call returns: the table without an argument, a row or
   * undefined with one. At run time only the value of `id` decides, and the default -1 selects the
   * table.
   */
  static getHeroSkeletonRef(): RefTable<DisplayRow>;
  static getHeroSkeletonRef(id: number): DisplayRow | undefined;
  static getHeroSkeletonRef(id = -1) {
    return rowOrTable(DuelDataMgr.HeroSkeletonRef, id);
  }

  static getHeroBuffRef(): RefTable<BuffRow>;
  static getHeroBuffRef(id: number): BuffRow | undefined;
  static getHeroBuffRef(id = -1) {
    return rowOrTable(DuelDataMgr.HeroBuffRef, id);
  }

  static getHeroBuffEffect(): RefTable<BuffDisplayRow>;
  static getHeroBuffEffect(id: number): BuffDisplayRow | undefined;
  static getHeroBuffEffect(id = -1) {
    return rowOrTable(DuelDataMgr.HeroBuffEffect, id);
  }

  /** Undefined for an id of 0 or less */
  static getHeroRef(familyId = -1): HeroRow | undefined {
    // Unlike the other getters, this one never falls back to the table, so a caller can read
    // fields with `?.` and a default. `getSummonBaseProperty` relies on that to get zeros for an
    // unknown family.
    return familyId > 0 ? DuelDataMgr.HeroRef?.get(familyId) : undefined;
  }

  /** Rows are numbered from 0. `more` takes the positions for many units. */
  static getMapHeroRef(id: undefined, more: boolean): RefTable<MapHeroRow>;
  static getMapHeroRef(id: number, more: boolean): MapHeroRow | undefined;
  /**
   * `more` follows `id`, so a caller who wants the whole table passes undefined explicitly, which
   * the default turns into -1. An id of 0 gives the first row.
   */
  static getMapHeroRef(id = -1, more: boolean) {
    return rowFrom0OrTable(more ? DuelDataMgr.MapHeroMoreRef : DuelDataMgr.MapHeroLessRef, id);
  }

  /** Rows are numbered from 0. */
  static getMapHeroSxRef(): RefTable<MapHeroRow>;
  static getMapHeroSxRef(id: number): MapHeroRow | undefined;
  static getMapHeroSxRef(id = -1) {
    return rowFrom0OrTable(DuelDataMgr.MapHeroSxRef, id);
  }

  static getSkillGUIRef(): RefTable<SkillEffectRow>;
  static getSkillGUIRef(id: number): SkillEffectRow | undefined;
  static getSkillGUIRef(id = -1) {
    return rowOrTable(DuelDataMgr.SkillGUIRef, id);
  }

  static getSkillRef(): RefTable<SkillRow>;
  static getSkillRef(id: number): SkillRow | undefined;
  static getSkillRef(id = -1) {
    // For an empty slot's -1 the loaded Map itself comes back. Reading a row field from it gives
    // undefined and doesn't throw.
    return rowOrTable(DuelDataMgr.SkillRef, id);
  }

  static getAttributRef(): RefTable<AttributeRow>;
  static getAttributRef(id: number): AttributeRow | undefined;
  static getAttributRef(id = -1) {
    return rowOrTable(DuelDataMgr.AttributRef, id);
  }

  static getMLineBattleRef(): RefTable<ChapterBattleRow>;
  static getMLineBattleRef(id: number): ChapterBattleRow | undefined;
  static getMLineBattleRef(id = -1) {
    return rowOrTable(DuelDataMgr.MLineBattleRef, id);
  }

  static getHeroSkillRef(): RefTable<HeroSkillRow>;
  static getHeroSkillRef(id: number): HeroSkillRow | undefined;
  static getHeroSkillRef(id = -1) {
    return rowOrTable(DuelDataMgr.HeroSkillRef, id);
  }

  static getHeroSkill2Ref(): RefTable<HeroSkill2Row>;
  static getHeroSkill2Ref(id: number): HeroSkill2Row | undefined;
  static getHeroSkill2Ref(id = -1) {
    return rowOrTable(DuelDataMgr.HeroSkill2Ref, id);
  }

  /** Returns row 1 if no id is given. */
  static getMapAreaRef(id = 1): MapAreaRow | undefined {
    // The cast drops the table from the helper's result type. It fits the default 1 and other ids
    // above 0, for which the helper takes the row branch.
    return rowOrTable(DuelDataMgr.MapAreaRef, id) as MapAreaRow | undefined;
  }

  /** Returns row 1 if no id is given. */
  static getDuelOtherRef(id = 1): DuelOtherRow | undefined {
    return rowOrTable(DuelDataMgr.DuelOtherRef, id) as DuelOtherRow | undefined;
  }

  static getHeroAttrRef(): RefTable<GrowthRow>;
  static getHeroAttrRef(id: number): GrowthRow | undefined;
  static getHeroAttrRef(id = -1) {
    return rowOrTable(DuelDataMgr.HeroAttrRef, id);
  }

  static getEquipRef(): RefTable<EquipRow>;
  static getEquipRef(id: number): EquipRow | undefined;
  static getEquipRef(id = -1) {
    return rowOrTable(DuelDataMgr.EquipRef, id);
  }

  /** Returns row 1 if no id is given. */
  static getPowerCoefRef(id = 1): PowerCoefRow | undefined {
    return rowOrTable(DuelDataMgr.PowerCoefRef, id) as PowerCoefRow | undefined;
  }

  static getStoneRef(): RefTable<StoneRow>;
  static getStoneRef(id: number): StoneRow | undefined;
  static getStoneRef(id = -1) {
    return rowOrTable(DuelDataMgr.StoneRef, id);
  }

  /** Returns row 1 if no id is given. */
  static getStoneCoefRef(id = 1): StoneCoefficientRow | undefined {
    return rowOrTable(DuelDataMgr.StoneCoefRef, id) as StoneCoefficientRow | undefined;
  }

  static getStoneSuitRef(): RefTable<StoneSuitRow>;
  static getStoneSuitRef(id: number): StoneSuitRow | undefined;
  static getStoneSuitRef(id = -1) {
    return rowOrTable(DuelDataMgr.StoneSuitRef, id);
  }

  /** Always returns the whole table. */
  static getStoneAttributeRef(): RefTable<StoneAttributeRow> {
    return DuelDataMgr.StoneAttributeRef;
  }

  static getBeastsLoftRef(): RefTable<BeastRow>;
  static getBeastsLoftRef(id: number): BeastRow | undefined;
  static getBeastsLoftRef(id = -1) {
    return rowOrTable(DuelDataMgr.BeastsLoftRef, id);
  }

  static getBeastsLoftConfigRef(): RefTable<BeastConfigRow>;
  static getBeastsLoftConfigRef(id: number): BeastConfigRow | undefined;
  static getBeastsLoftConfigRef(id = -1) {
    return rowOrTable(DuelDataMgr.BeastsLoftConfigRef, id);
  }

  static getBeastRef(): RefTable<BeastRow>;
  static getBeastRef(id: number): BeastRow | undefined;
  static getBeastRef(id = -1) {
    return rowOrTable(DuelDataMgr.BeastRef, id);
  }

  static getBeastEquipRef(): RefTable<BeastEquipRow>;
  static getBeastEquipRef(id: number): BeastEquipRow | undefined;
  static getBeastEquipRef(id = -1) {
    return rowOrTable(DuelDataMgr.BeastEquipRef, id);
  }
}

/**
 * With id 5 this gives row 5, or undefined if the table has no such key; with 0 or -1 it gives the
 * table itself. The `?.` covers tables that aren't loaded yet.
 */
function rowOrTable<Row>(table: RefTable<Row>, id: number): Row | RefTable<Row> {
  return id > 0 ? table?.get(id) : table;
}

/**
 * For tables whose first key is 0: id 0 gives that row and -1 the table. With the `> 0` test of
 * `rowOrTable`, row 0 could not be fetched by its id.
 */
function rowFrom0OrTable<Row>(table: RefTable<Row>, id: number): Row | RefTable<Row> {
  return id >= 0 ? table?.get(id) : table;
}
