/*
 * Describes heroes as they are shown, levelled, starred, exchanged and placed in teams, and enters
 * the tables in the index's `Tables`. `HeroRow` is the widest type and refers to other tables by
 * typed ids, for skills, texts, attributes and growth. The growth tables are keyed by the level or
 * star reached, and their costs are partly assets and partly bare numbers. Many columns are
 * optional because just some rows have them, so absence is normal data that readers must handle.
 */
import type {
  Asset,
  AssetName,
  AttributeId,
  AttributeRow,
  GrowthId,
  HeroFamily,
  PropertyColumns,
  PropertyPair,
  SkillId,
  TextId,
  WayId,
} from './words';

/** Tables of heroes, their growth and their teams. */
declare module './index' {
  interface Tables {
    Hero: HeroRow;
    HERO_SKELETON: HeroDisplayRow;
    HeroAttr: HeroAttrRow;
    OtherAttr: AttributeRow;
    HeroSkill: HeroSkillRow;
    HeroSkill2: HeroSkill2Row;
    PowerCoef: PowerCoefRow;

    HeroLv: HeroLvRow;
    Lord: LordRow;
    HeroStar: HeroStarRow;
    Pills: PillsRow;
    PillsBubble: PillsBubbleRow;
    medicinalPowderAttr: AttributeRow;
    heroReplacement: HeroReplacementRow;
    heroContract: HeroContractRow;
    heroContractParam: HeroContractParamRow;

    TeamArray: TeamArrayRow;
    Halo: HaloRow;
    HeroRecommend: HeroRecommendRow;
  }
}

/**
 * Inherits further columns from `PropertyColumns`; a column declared again here must have a type
 * compatible with the inherited one.
 */
export interface HeroRow extends PropertyColumns {
  familyId: number;
  starModel: number;
  starModel2: number;
  quality: number;
  familyName: TextId;
  familyDes: TextId;
  country: number;
  atkType: number;
  heroLabel: number;
  baseStar: number;
  familyImage: AssetName;
  familyImage1: AssetName;
  /**
   * Stands apart from `skill1` to `skill7`, but has the same form, so a loop over the skill
   * columns has to include 8.
   */
  skill8: SkillId[];
  get: [way: WayId, ...number[]][];
  position: number;
  normalAttack: SkillId;
  pAttack: SkillId;
  skill1: SkillId[];
  skill2: SkillId[];
  skill3: SkillId[];
  skill4: SkillId[];
  skill5: SkillId[];
  skill6: SkillId[];
  skill7: SkillId[];
  moraleGrowth: number;
  moraleBeHit: number;
  initial_attribute: AttributeId;
  grow_attribute: GrowthId;
  /**
   * These optional columns are undefined when absent; adding one to a number without a fallback
   * gives NaN.
   */
  phyIntensity?: number;
  mgcIntersity?: number;
  mgcDefence?: number;
  shieldKiller?: number;
  bowResister?: number;
  swordResister?: number;
  plusHurt?: number;
  reduceHurt?: number;
  finalHurt?: number;
  sortID: number;
  secAttributeDes: TextId;
  consult1V1: number;
  consultHc: number;
  boy: number;
}

export interface HeroDisplayRow {
  picId: number;
  sxSkeletonName: AssetName;
  unitScaleUi: number;
  /**
   * A list of names, as `unitScale` is a list of numbers, while `sxSkeletonName` and `unitScaleUi`
   * are single values.
   */
  skeletonName: AssetName[];
  unitScale: number[];
  width: number;
  height: number;
  imageOffsetX: number;
  imageOffsetY: number;
  shenqitx: AssetName[];
  buff_offsetX: number;
  buff_offsetY: number;
  fxScale: number;
}

export interface HeroAttrRow {
  id: number;
  damage: number[][];
  phyDefence: number[][];
  maxHp: number[][];
}

export interface HeroSkillRow {
  heroLevel: number;
  getSkill: number;
  skillLv: number;
}

/**
 * Has a `gradeId` besides the star, and its condition is a star where `HeroSkillRow` has a level,
 * so the two can't be searched by the same column.
 */
export interface HeroSkill2Row {
  heroStar: number;
  gradeId: number;
  getSkill: number;
  skillLv: number;
}

export interface PowerCoefRow {
  id: number;
  A: number;
  B: number;
  C: number;
  D: number;
  E: number;
  F: number;
  G: number;
  H: number;
  I: number;
  X: number;
  Y: number;
  Z: number;
}

export interface HeroLvRow {
  heroLevel: number;
  ExpCost: number;
  coinCost: number;
  /**
   * On other levels this is undefined, not 0, so test for it before showing or charging a cost.
   */
  qhsCost?: number; // breakthrough levels only
  needStar: number;
  needLv?: number; // gate levels only
  needLvAtt?: PropertyPair[]; // gate levels only
}

export interface LordRow {
  Role_level: number;
  RoleExpCost: number;
}

export interface HeroStarRow {
  heroStar: number;
  needHero: [costKind: number, star: number][];
  needHero2: [costKind: number, star: number][];
  /**
   * Country 3 reads index 2. The column may be absent, so the lookup needs a guard as well as the
   * shift by one.
   */
  backOneself?: number[]; // by country - 1
  /**
   * The five columns are optional one by one; finding `backSoul1` says nothing about `backSoul2`.
   */
  backSoul1?: Asset[];
  backSoul2?: Asset[];
  backSoul3?: Asset[];
  backSoul4?: Asset[];
  backSoul5?: Asset[];
}

export interface PillsRow {
  level: number;
  needStar: number;
  needItemNum: number;
  consumeItem: Asset;
  /**
   * An upper limit belongs to each level, so a level's value is found by comparing with these
   * limits, not by using the level as an index.
   */
  levelAttr: PropertyPair[]; // three levels, with their upper limits
  successRate: number;
}

export interface PillsBubbleRow {
  heroID?: number;
  Condition: number;
  dialogue: TextId;
}

export interface HeroReplacementRow {
  id: number;
  act: number;
  // absent costs are not required
  diamond?: number;
  heroSP?: Asset; // [kind, hero id, count, star]
  /**
   * The order differs from `heroSP`: the star is at index 1 here but at index 3 there, while the
   * count is at index 2 in both.
   */
  heroRace?: [country: number, star: number, count: number];
  ArtifactSP?: Asset; // [kind, weapon id, count, grade]
  aimReward: Asset[];
}

export interface HeroContractRow {
  act: number;
  hero: Asset;
  decPic: AssetName;
  heroPic: AssetName;
}

export interface HeroContractParamRow {
  configID: number;
  /**
   * Just a number, unlike the `Value` columns of other parameter tables, so no narrowing by row is
   * needed.
   */
  param: number;
}

export interface TeamArrayRow {
  sysId: number;
  att: number[];
  def: number[];
}

export interface HaloRow {
  id: number;
  firstHalo: number;
  sameCampNum: number[];
  attrHalo: PropertyPair[];
}

export interface HeroRecommendRow {
  ID: number;
  StageID: number;
  name: TextId;
  des: TextId;
  /**
   * Each entry is a pair, so [family, 5] shows that family at star 5.
   */
  showHero: [family: HeroFamily, star: number][];
  reward: Asset[];
}
