/*
 * Describes what pieces of gear cost, give and turn into, and enters their tables in the index's
 * `Tables`. Rows mostly don't hold property values themselves: columns of type `AttributeId` hold
 * ids, while the attribute tables of equipment, weapons, stones and the college have the common
 * `AttributeRow`. Costs and yields are lists of assets in some columns and bare numbers in others,
 * such as `needCoin`, so they can't all go through one payment routine unconverted.
 */
import type {
  Asset,
  AssetName,
  AttributeId,
  AttributeRow,
  EquipId,
  HeroFamily,
  PropertyPair,
  SkillId,
  TextId,
  UnreadRow,
  Value,
  WayId,
} from './words';

/** Tables of equipment, weapons, stones and the college. */
declare module './index' {
  interface Tables {
    Equip: EquipRow;
    EquipAttr: AttributeRow;

    Weapon: WeaponRow;
    WeaponGrade: WeaponGradeRow;
    WeaponStrengthen: WeaponStrengthenRow;
    WeaponExpend: WeaponExpendRow;
    WeaponRate: WeaponRateRow;
    /**
     * The small initial is part of the key, which has to match the one in `Ref` exactly;
     * neighbouring names start with a capital.
     */
    weaponPiece: WeaponPieceRow;
    WeaponAttr: AttributeRow;

    Stone: StoneRow;
    StoneCoefficient: StoneCoefficientRow;
    StoneLevel: StoneLevelRow;
    StoneSuit: StoneSuitRow;
    stoneAttribute: StoneAttributeRow;
    StoneRecommend: StoneRecommendRow;
    StonePool: UnreadRow;
    StoneTransform: StoneTransformRow;
    StoneAttr: AttributeRow;

    collegeCourse: CollegeCourseRow;
    collegeCourseUp: CollegeCourseUpRow;
    collegeItem: CollegeItemRow;
    collegeConfig: CollegeConfigRow;
    collegeAttr: AttributeRow;
    transformItem: UnreadRow;
  }
}

export interface EquipRow {
  type: number;
  id: number;
  color: number;
  picId: AssetName;
  name: TextId;
  descript: TextId;
  star: number;
  attr: AttributeId;
  level: number;
  /**
   * Typed as the id of another piece of equipment, so upgrades form a chain from row to row.
   */
  upgradeId: EquipId;
  upgradeNum: number;
  upgradeCost: Asset[];
  sell: Asset[];
  transform: Asset[];
}

export interface WeaponRow {
  id: number;
  name: TextId;
  color: number;
  hero: HeroFamily;
  /**
   * The way's id comes first, followed by as many numbers as that way has, possibly none: both
   * [12] and [12, 3, 1] fit.
   */
  get: [way: WayId, ...number[]][];
  attr: AttributeId;
  personallyAttribute: number;
}

export interface WeaponGradeRow {
  gradeId: number;
  gradeAttribute: AttributeId;
  needWeapon: number;
  needCoin: number;
  hero: number;
}

export interface WeaponStrengthenRow {
  id: number; // same as gradeId
  weaponLvLimit: number;
  /**
   * The position is an index into this list, so it must stay below the list's length; beyond it
   * the id is undefined.
   */
  gradeAttribute: AttributeId[]; // one per level position
  gradeId: number;
}

export interface WeaponExpendRow {
  weaponLvSum: number;
  expend: Asset[];
}

/**
 * A record table like `WarParma`: `TableData` and `TableDic` both give this one object, so there
 * is no row to find by key.
 */
export interface WeaponRateRow {
  commonAtt: AttributeId[][];
  PersonallAtt: AttributeId[][];
  attribute: number[];
}

export interface WeaponPieceRow {
  sub_id: number;
  item_name: TextId;
  item_des: TextId;
  quality: number;
  image: AssetName;
  weaponId: number;
  upgradeNum: number;
}

export interface StoneRow {
  id: number;
  name: TextId;
  color: number;
  picId: AssetName;
  type: number;
  star: number;
  suitId: number;
  attr: AttributeId[];
  needCoin: number;
  stoneExp: number;
  sellCoin: number;
}

export interface StoneCoefficientRow {
  id: number;
  levelCoefficient: number[];
  starCoefficient: number[];
  subAttribute: AttributeId[][];
  stoneOpen: number;
  /**
   * A single asset, whereas most costs in these tables are lists; code that loops over assets has
   * to wrap it first.
   */
  getRandomStone: Asset;
  getAimStone: Asset;
  attrShow: number[];
}

export interface StoneLevelRow {
  stoneLevel: number;
  expCost: number[];
}

export interface StoneSuitRow {
  id: number;
  suitAttr2Show: TextId;
  suitAttr4Show: TextId;
  suitAttr2: AttributeId;
  skill: SkillId;
  name: TextId;
  picId: AssetName;
}

export interface StoneAttributeRow {
  id: number;
  stoneLevel: number;
  stoneNum: number;
  stoneAttribute: PropertyPair[];
}

export interface StoneRecommendRow {
  familyId: HeroFamily;
  /**
   * The suffixes 1 and 2 mark two sets of columns. The sets are interleaved here, so select by
   * name and not by position.
   */
  recommendId1: number;
  recommendSecId1: number;
  recommendId2: number;
  recommendDes1: number[];
  recommendSecId2: number;
  recommendDes2: number[];
}

export interface StoneTransformRow {
  id: number;
  /**
   * Six separate columns stand in place of a list, so a loop builds the keys from `reward1` to
   * `reward6`; a count from 0 has to be shifted by one.
   */
  reward1: Asset[];
  reward2: Asset[];
  reward3: Asset[];
  reward4: Asset[];
  reward5: Asset[];
  reward6: Asset[];
}

export interface CollegeCourseRow {
  id: number;
  attr: AttributeId[];
  level: number;
  maxLevelAttr: AttributeId[];
  type: number;
  name: TextId;
  picId: AssetName;
}

export interface CollegeCourseUpRow {
  id: number;
  level: number;
  needTime: number;
  expend: Asset[];
  /**
   * A list of number lists, which may be empty; a loop over it then runs zero times.
   */
  requirement: number[][];
}

export interface CollegeItemRow {
  sub_id: number;
  item_name: TextId;
  item_des: TextId;
  quality: number;
  image: AssetName;
  get: number[];
  noteUpgradeNum: number;
  noteUpgradeCost: Asset[];
  noteLevel: number;
}

export interface CollegeConfigRow {
  Id: number;
  /**
   * Row 2 is a number and has no length, while row 3 is a list, so narrow the value by `Id` before
   * using it.
   */
  parm: Value; // by row: 2 number; 3 asset[]
}
