import type { ConfigEnum } from './ConfigEnum';
import type { PKey } from './PKey';
import type { Ref } from './Ref';

/*
 * What the configuration tables hold. Types only: nothing here reaches a bundle.
 * `Tables` at the end leads from a table's name to its row.
 */

/** The number of a text; 0 for none. */
export type TextId = number;
/** An amount of something: [kind, amount], [kind, sub id, amount] or [kind, sub id, amount, extra]. */
export type Asset = number[];
/** A hero of the hero table. */
export type HeroFamily = number;
/** A fighting unit or a piece of the board: family x 1000 + grade. */
export type UnitId = number;
export type SkillId = number;
export type SkillEffectId = number;
export type BuffId = number;
/** A row of the merged attribute tables. */
export type AttributeId = number;
/** A row of the growth table. */
export type GrowthId = number;
export type EquipId = number;
/** A row of the where-to-get table. */
export type WayId = number;
export type BoardMapId = number;
/** What a picture, skeleton, effect or sound is called in the paths that code builds. */
export type AssetName = string;
/** A campaign pass: chapter x 100 + place. */
export type PassId = number;
export type Point = [x: number, y: number];
export type PropertyPair = [key: PKey, value: number];
/** A value whose form the row decides. */
export type Value = number | string | Value[];

/** Flat amounts and rates by their property key; a missing one counts 0. */
export type PropertyColumns = { [K in keyof typeof PKey]?: number };

/** What a level puts on a board cell; cells count from 1. A list is drawn from. */
export type PlacedPiece = [
  cells: number | number[],
  cellType: number,
  pieces: number | number[],
  levelOrAttributes: number | number[],
  counters: { comboNum: number; jiHuo: boolean; waitNum: number; grey: boolean } | null,
];

/** The enemies of a board battle; all lists run side by side. */
export interface EnemyWave {
  aq: [unit: UnitId, count: number][];
  bb: number[]; // levels
  attribute: AttributeId[];
  star?: number[];
}

export interface BattleEntry {
  p: PassId;
  r: number; // scenery of the fight
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[]; // moves
  ad: EnemyWave[];
  av: number;
}

export interface WitBattleEntry extends BattleEntry {
  texing: number[]; // board skills
}

export type PlotLine = [
  slot: number,
  bubble: number,
  kind: number,
  name: string,
  scale: number,
  hidePrevious: number,
  nameText: TextId,
  lineText: TextId,
];

/** The parameter table's values by their row. */
export interface ConfigParms {
  [ConfigEnum.Rename]: Asset;
  [ConfigEnum.HandUpTimeMax]: number[]; // only the first is read
  [ConfigEnum.InitMaxHeroCount]: number[]; // only the first is read
  [ConfigEnum.BuyMaxHeroCountCost]: number[];
  [ConfigEnum.BuyMaxHeroCount]: number[]; // only the first is read
  [ConfigEnum.MaxHeroCountCeil]: number[]; // only the first is read
  [ConfigEnum.HeroQua2StarCeil]: number[];
  [ConfigEnum.HeroStar2LvCeil]: number[];
  [ConfigEnum.llPagodaExpend]: Asset[];
  [ConfigEnum.HeroStoneUpLv]: number[];
  [ConfigEnum.HeroStoneExp]: number[]; // only the first is read
  [ConfigEnum.HeroStoneSellExp]: number[]; // only the first is read
  [ConfigEnum.HeroClassByStar]: number[]; // only the first is read
  [ConfigEnum.HeroRebornCD]: number;
  [ConfigEnum.ClearHeroRebornCD]: Asset[];
  [ConfigEnum.HeroRebornCost]: Asset;
  [ConfigEnum.HeroRebornStar]: number[]; // only the first is read
  [ConfigEnum.HeroResolveYh]: number[];
  [ConfigEnum.WeaponWashCost]: Asset;
  [ConfigEnum.WeaponWashCostByLock]: Asset[];
  [ConfigEnum.MazeSJRewards]: Asset;
  [ConfigEnum.ShenHaloAttr]: PropertyPair[];
  [ConfigEnum.WeaponAttr]: number[]; // six property keys
  [ConfigEnum.WeaponReset]: Asset;
  [ConfigEnum.WeaponOpen]: number[]; // only the first is read
  [ConfigEnum.AbyssCostItem]: Asset;
  [ConfigEnum.AbyssRecoveryMax]: number;
  [ConfigEnum.AbyssRecoveryCD]: number; // seconds
  [ConfigEnum.AbyssCostDiamond]: Asset;
  [ConfigEnum.AltarNum]: number;
  [ConfigEnum.AltarUnLockCost]: number[][];
  [ConfigEnum.AltarTimeCost]: number;
  [ConfigEnum.AltarTime]: number;
  [ConfigEnum.AltarHourDownCost]: number;
  [ConfigEnum.TaskDayPg]: number[];
  [ConfigEnum.TaskRewardForDay]: Asset[][];
  [ConfigEnum.TaskPoint]: Asset;
  [ConfigEnum.LibFilter]: number[];
  [ConfigEnum.LibFixedParam]: [quality: number, level: number, star: number][];
  [ConfigEnum.MainCityShowRank]: number[];
  [ConfigEnum.DuelLostWays]: number[];
  [ConfigEnum.MaxRecruitNum]: number;
  [ConfigEnum.XiaoTipToolDialog]: [first: PassId, last: PassId];
  [ConfigEnum.NextOpenByPassId]: number;
  54: number[];
  [ConfigEnum.MLineHandupReward]: number;
  [ConfigEnum.Turntable]: number[]; // second: spins a day
  [ConfigEnum.FrdSeachMaxLenght]: number;
  [ConfigEnum.TeHuiSysOpenDay]: number;
  [ConfigEnum.NameMinLenght]: number;
  [ConfigEnum.XiaoBattleShake]: number[]; // five
  [ConfigEnum.XiaoBattleScale]: number;
  [ConfigEnum.XiaoTipSP]: [pass: PassId, image: number][];
  [ConfigEnum.XiaoTip]: [text: TextId, picture: number][];
  [ConfigEnum.PvpTip]: [text: TextId, picture: number][];
  [ConfigEnum.PreciousTx]: ([kind: number] | [kind: number, subId: number])[];
  [ConfigEnum.XiaoADOpen]: number;
  [ConfigEnum.XiaoADAddStep]: number;
  [ConfigEnum.XiaoADAddMaxStep]: number;
  [ConfigEnum.XiaoADDayMaxStep]: number;
  [ConfigEnum.ChatMsgMax]: [seconds: number, mostMessages: number][]; // three
  [ConfigEnum.ChatMaxStr]: number;
  [ConfigEnum.HeroAwakeStarQu]: [unlockStar: number, highestStar: number];
  [ConfigEnum.HeroAwakeCondition]: [star: number, count: number][];
  [ConfigEnum.ChatSendWait]: number;
  [ConfigEnum.ChatTimeDis]: number;
  [ConfigEnum.ChatWorldNeedLv]: number;
  [ConfigEnum.SevenDay7AfterHid]: number;
  [ConfigEnum.ADNum]: number;
  [ConfigEnum.XiaoStepTips]: number[]; // five
  [ConfigEnum.LLPagodaSkillADNum]: number;
  [ConfigEnum.MLineDiaSpeed]: number;
  [ConfigEnum.MLineDiaSpeedCost]: Asset[][]; // only the first of each entry is read
  [ConfigEnum.MLineAdvSpeed]: number;
  [ConfigEnum.MLineSpeedTime]: number[][];
  [ConfigEnum.MlineStepToMainCity]: number;
  [ConfigEnum.EmbattleEdit]: [systemId: number, teamType: number, teamIndex: number][];
  [ConfigEnum.openXWeapon]: number[];
  [ConfigEnum.xiaoMergeSound]: string[][]; // four
  [ConfigEnum.lintData]: [move: [from: number, to: number], cells: number[]][];
  [ConfigEnum.stoneMaxNum]: number;
  [ConfigEnum.stoneSellMaxNum]: number;
  [ConfigEnum.quickPlayDuel]: number;
  [ConfigEnum.chatArrs]: TextId[];
  [ConfigEnum.shortcutReward]: Asset[];
  [ConfigEnum.deeplink]: Asset[];
  115: Asset[];
  [ConfigEnum.ruinExplorersTip]: [text: TextId, picture: number][];
  [ConfigEnum.assistHeroText]: [customData: number, text: TextId][];
  [ConfigEnum.heroLvUpMulLimit]: number;
  [ConfigEnum.lintData201]: [move: [from: number, to: number], cells: number[]][];
  134: [passes: PassId[], texts: TextId[]];
  [ConfigEnum.duelLostTips]: number;
  [ConfigEnum.pvpDiImg]: [number[], string[]];
  [ConfigEnum.stopQuickDuel]: number[];
}

/** A row of a table that no code reads. */
export type UnreadRow = Record<string, Value>;

export interface HeroDisplayRow {
  picId: number;
  sxSkeletonName: AssetName;
  unitScaleUi: number;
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

export interface PetDisplayRow {
  picId: number;
  skeletonName: AssetName;
  unitScale: number[];
  atkPetskill: AssetName;
  defPetskill: AssetName;
}

export interface OrganDisplayRow {
  picId: number;
  sxSkeletonName: AssetName;
  unitScale: number[];
  width: number;
  height: number;
  effect: AssetName[];
  effect_pos: number;
}

export interface BuffDisplayRow {
  buffBehaveID: number;
}

export interface SkillRow {
  a: number;
  c: number;
  b: TextId;
  d: TextId;
  e: SkillEffectId;
  f: number;
  g: number;
  h: number[];
  i: number;
  t: number;
  j: number;
  k: SkillId[];
  l1: number;
  l2: number;
  l3: number;
  l4: number;
  m1: (number | number[])[][];
  m2: (number | number[])[][];
  m3: (number | number[])[][];
  m4: (number | number[])[][];
  n: number;
  o: number;
  p: number;
  q: number;
  r: number;
  s: number;
  y: number;
  z: number[][];
  sk: number;
  shao: number;
  time: number;
  aaa: number;
  nm: AssetName;
}

export interface SkillPart2Row {
  familyId: HeroFamily;
  skill1Ico: number;
  skill2Ico: number;
  skill3Ico: number;
  skill4Ico: number;
  skill5Ico: number;
  skill6Ico: number;
}

export interface BuffRow {
  buffId: number;
  type: number;
  effKind1: number;
  effValue1: number[];
  lastTime1: number;
  superimposition: number;
  upLimit: number;
  disperse: number;
  show: number;
  icon: number;
  Name: TextId;
  bubble: number;
  buffIcon: AssetName;
  buffName: TextId;
}

export interface MapAreaRow {
  id: number;
  atkPos: Point[];
  defPos: Point[];
}

export interface HeroPositionRow {
  id: number;
  data: Point[][]; // by grade digit
}

export interface DuelOtherRow {
  id: number;
  dScaleChangeHeroNums: number[];
  pveAssistOverPos: number[][];
  pveAssistStartPos: number[][];
  pveAssistMoveTime: number;
  pveSpeedUp: number[];
  pvpSpeedUp: number[];
  xiaoNodeScale: number[];
  xScaleChangeHeroNums: number[];
  pveBgOffSets: number[];
  pveBgScale: number[];
  pveStopCom: string[][];
  xiaoCameraSpeed: number;
  pveQuickBgSpeed: number;
  pveQuickBgCom: [backgroundNode: string, animationState: string][];
  pveQuickDefOffset: number[];
  pveQuickAtkOffset: number[];
  pveQuickAtkRun: number[];
  pveQuickDefRun: number[];
  pveAtkBackRunTime: number;
  pveRunTime: number;
  pveAwaitBackRunTime: number;
  pveAwaitYanWuTime: number;
  pvpskelScale1: number[][]; // by quality - 1, then side
  bossScale: number[];
  pveskelScale1: number[];
  pveskelScale2: number[];
  pveskelScale3: number[];
  pveskelScale4: number[];
  pveskelScale5: number[];
  /** By unit count: one column for each entry of dScaleChangeHeroNums. */
  [column: `pveBattleSkelScale${number}`]: number[];
  pveAssistSkelScale: number;
  pvpDefHeroScale: number[];
  pvpHeroMoveTime: number;
  pvpHeroMoveBackTime: number;
}

export interface LordRow {
  Role_level: number;
  RoleExpCost: number;
}

export interface RoleHeadRow {
  headId: number;
  rank: number;
  picId: AssetName;
  getDesc: Asset;
  name: TextId;
  des: TextId;
  way: WayId[];
}

export interface RoleFrameRow {
  frameId: number;
  rank: number;
  picId: AssetName;
  name: TextId;
  des: TextId;
  quality: number;
  time: number;
  way: WayId[];
}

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

export interface HeroAttrRow {
  id: number;
  damage: number[][];
  phyDefence: number[][];
  maxHp: number[][];
}

export interface HeroLvRow {
  heroLevel: number;
  ExpCost: number;
  coinCost: number;
  qhsCost?: number; // breakthrough levels only
  needStar: number;
  needLv?: number; // gate levels only
  needLvAtt?: PropertyPair[]; // gate levels only
}

export interface HeroStarRow {
  heroStar: number;
  needHero: [costKind: number, star: number][];
  needHero2: [costKind: number, star: number][];
  backOneself?: number[]; // by country - 1
  backSoul1?: Asset[];
  backSoul2?: Asset[];
  backSoul3?: Asset[];
  backSoul4?: Asset[];
  backSoul5?: Asset[];
}

export interface HeroSkillRow {
  heroLevel: number;
  getSkill: number;
  skillLv: number;
}

export interface HeroSkill2Row {
  heroStar: number;
  gradeId: number;
  getSkill: number;
  skillLv: number;
}

export interface HeroPicRow {
  sub_id: number;
  item_name: TextId;
  item_des: TextId;
  quality: number;
  star: number;
  upgradeNum: number;
  useType: number;
  heroId: HeroFamily;
  poolId: number;
  country: number;
  image: AssetName;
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

export interface HeroRecommendRow {
  ID: number;
  StageID: number;
  name: TextId;
  des: TextId;
  showHero: [family: HeroFamily, star: number][];
  reward: Asset[];
}

export interface BeastsLoftRow {
  id: number;
  petQuality: number;
  mainOjective: number[];
  mainAttribute: AttributeId[];
  extraOjective: number[];
  extraLevel: number[];
  extraAttribute: AttributeId[];
  mode: number;
  c: number;
  skillName: TextId;
  mainDes: TextId[]; // by level - 1
  skill: SkillId[]; // by level - 1
  petName: TextId;
  petHead: AssetName;
  extraDes: TextId[];
  equitment: number[];
  equipNum: number;
  shadow: number; // percent
}

export interface BeastsLoftEquipRow {
  id: number;
  name: TextId;
  quality: number;
  icon: AssetName;
  get: [way: WayId, ...number[]][];
  basicAttribute: AttributeId[];
  objectiveLevel: number[];
  objective: number[];
  objectiveAttribute: AttributeId[];
}

export interface BeastsLoftEquipGradeUpRow {
  level: number;
  equipNum: number[]; // by quality - 3
  upCost: Asset[][]; // by quality - 3
}

export interface BeastsLoftGradeUpRow {
  level: number;
  upCost: Asset[][]; // by pet quality - 3
}

export interface BeastsLoftEquipStarUpRow {
  starID: number;
  starCost: Asset[]; // by quality - 3
}

export interface BeastsLoftConfigRow {
  id: number;
  param: Value; // by row: 2 to 5 number; 6 asset[] (by quality - 3)
}

export interface BoardMapRow {
  id: number;
  map: number[][];
}

export interface MLineChapterRow {
  id: number;
  bg: AssetName;
  name: TextId;
  dec: TextId;
  position_array: Point[];
  roadDot: Point[];
  mission_array: PassId[];
}

export interface MLineOrganRow {
  ID: number;
  jf: number;
  waitNUM: number;
  parameter: number[];
  Name: TextId;
  describe1: TextId;
  describe2: TextId;
  describe3: TextId;
}

export interface MLineitemOrganRow {
  item_id: number;
  sub_id: number;
  visable: number;
  sort: number;
  quality: number;
  image: AssetName;
  item_name: TextId;
  item_des: TextId;
  effect: number;
  use: number;
  cost: number;
  parm: number[] | number[][]; // by kind
  levelRequest: number;
  useType: number;
  reward: Asset[];
  get: [way: WayId, ...number[]][];
  WeaponConditionType: [condition: number, firstArgument: number, secondArgument: number];
  GridRoundTyep: number;
  WeaponContentType: [content: number, argument: number][];
  behave_id: number;
  info_battle: TextId;
}

export interface MLineitemOrganBehaveRow {
  skill_id: number;
  display: [animation: string, placement: number][];
}

export interface MLineMissionRow {
  Role_level_limit: number;
  hang_reward: Asset[];
  id: number;
  show: Asset;
  hang_time: [kind: number, seconds: number][];
  pass_reward: Asset[];
}

export interface MLineRandomRow {
  a: number;
  show: Asset[];
}

export interface BattleChapterRow {
  a: number;
  j: BattleEntry[];
}

export interface SystemOpenRow {
  system: number;
  system_name: TextId;
  Role_level: number;
  pass: PassId;
  icon: AssetName;
  advance: number;
  mwIcon: AssetName;
}

export interface DuelSettingRow {
  battle: number;
  skip_pass: number;
  llt_floor: number;
  skip_vip: number;
  speedup_on: number;
  speedup_pass: number[];
  speedup_vip: number[];
}

export interface ConfigRow {
  config_id: number;
  parm: ConfigParms[keyof ConfigParms];
}

export interface ChatAnnouncementRow {
  id: number;
  des: TextId;
  type: number;
}

export interface MusicRow {
  id: number;
  loopBgm: AssetName;
  delayBgm: AssetName[];
  environmentBgm: AssetName;
}

export interface AchieveWayRow {
  wayId: number;
  gotoUi: number;
  parm: Value; // parameter of the opened screen
  icon: AssetName;
  name: TextId;
}

export interface AttributeRow extends PropertyColumns {
  id: number;
}

export interface ItemRow {
  item_id: number;
  sub_id: number;
  visable: number;
  sort: number;
  quality: number;
  image: AssetName;
  item_name: TextId;
  item_des: TextId;
  effect: number;
  use: number;
  cost: number;
  parm: number[] | number[][]; // by kind
  levelRequest: number;
  useType: number;
  reward: Asset[];
  get: [way: WayId, ...number[]][];
}

export interface TowerMissionRow {
  id: number;
  SN: number;
  reward: Asset[];
  rewardTen: Asset[];
  dailyReward: Asset[];
}

export interface TowerBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  attribute: AttributeId[];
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
  recommendId1: number;
  recommendSecId1: number;
  recommendId2: number;
  recommendDes1: number[];
  recommendSecId2: number;
  recommendDes2: number[];
}

export interface StoneTransformRow {
  id: number;
  reward1: Asset[];
  reward2: Asset[];
  reward3: Asset[];
  reward4: Asset[];
  reward5: Asset[];
  reward6: Asset[];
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
  upgradeId: EquipId;
  upgradeNum: number;
  upgradeCost: Asset[];
  sell: Asset[];
  transform: Asset[];
}

export interface RecruitRow {
  id: number;
  name: TextId;
  cost: Asset;
  ten_cost: Asset;
  cost2?: Asset; // price of one ticket; may be absent
  free_cd: number;
  free_time: number;
  max_time: number;
  total_score: number;
  vip_lv: number;
}

export interface CountryRecruitRow {
  id: number;
  cost: Asset;
  ten_cost: Asset;
  max_time: number;
  country: number;
  name: TextId;
}

export interface RankRow {
  name: TextId;
  rankDec: TextId;
  rankDec2: TextId;
  icon: Value;
  show: number;
  id: number;
  system: number;
  progress: number[];
  service_reward: Asset[];
  rewardDec: TextId;
}

export interface DailyCopySettingRow {
  missionType: number;
  openCycle: number[];
  freeTime: number;
  needDiamond: Asset[];
  mission: number[];
}

export interface DailyCopyMissionRow {
  missionId: number;
  pass: number;
  missionName: TextId;
  needCe: number;
  reward: Asset[];
}

export interface WeaponRow {
  id: number;
  name: TextId;
  color: number;
  hero: HeroFamily;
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
  gradeAttribute: AttributeId[]; // one per level position
  gradeId: number;
}

export interface WeaponExpendRow {
  weaponLvSum: number;
  expend: Asset[];
}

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

export interface MazeSettingRow {
  mazeId: number;
  mazeReward: Asset[];
}

export interface MazeEquipRow {
  id: number;
  color: number;
  icon: AssetName;
  name: TextId;
  des: TextId;
}

export interface MazeEventRow {
  eventId: number;
  eventType: number;
  show: number;
  name: TextId;
}

export interface HaloRow {
  id: number;
  firstHalo: number;
  sameCampNum: number[];
  attrHalo: PropertyPair[];
}

export interface TeamArrayRow {
  sysId: number;
  att: number[];
  def: number[];
}

export interface ShopUiRow {
  shopId: number[];
  showUi: number;
  shopIcon: AssetName;
  shopName: TextId;
}

export interface ShopRow {
  shopId: number;
  inUi: TextId;
  showMoney: ([kind: number] | [kind: number, subId: number])[];
  refreshTime?: number;
}

export interface GoodsRow {
  id: number;
  inShop: number;
  item: Asset;
  money: number;
  price: number;
  priceChange?: number[];
  chargeID?: number;
  buyNum?: number;
  limitBuy: number;
  discount?: number;
  recommend: number;
}

export interface FastShopRow {
  Id: number;
  money: [currencyKind: number, unitPrice: number];
}

export interface AbyssChapter1Row {
  id: number;
  missionArray: number[];
  positionArray: number[][];
  roadDot: number[][];
  bg: AssetName;
  name: TextId;
  dec: TextId;
}

export interface AbyssReward1Row {
  id: number;
  roleLevel: number;
  preHard: number;
  prePass: number;
  passReward: Asset[];
}

export interface CampRow {
  id: number;
  name: TextId;
  bossAwake: number;
  reward: Asset[];
  asstReward: Asset[];
  time: number[]; // two
  star?: number[];
  starAll: number;
}

export interface CampBossRow {
  id: number;
  campBattle: number;
  campName: TextId;
  passReward: Asset[];
}

export interface CampChapterRow {
  id: number;
  mission_array: number[];
  name: TextId;
  bg: AssetName;
}

export interface CampParmRow {
  time: number;
  getTeam: number[];
  headReward: number[];
  roleHead: number[];
  addProdItem: [asset: Asset, percent: number][]; // two
  addProdDiamond: number[]; // two
  addProd: number;
  addstone: number[][]; // five
}

export interface CampBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  star?: number[];
  attribute: AttributeId[];
}

export interface ArenaConfigRow {
  Id: number;
  parm: Value; // by row: 3, 4, 16, 18 number; 5 [place, extra score][]; 6 to 11 one reward card each; 15, 19 number[]
}

export interface ArenaRewardRow {
  Id: number;
  rank: number | [first: number, last: number];
  reward_d: Asset[];
  reward_s: Asset[];
}

export interface MailRow {
  title: TextId;
  des: TextId;
  id: number;
}

export interface FriendRow {
  id: number;
  config: number;
}

export interface LTERow {
  des: TextId;
  goto: number[]; // first: way id; last: not read
  id: number;
}

export interface DayTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
  hang_reward?: Asset[];
}

export interface WeekTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
}

export interface AchieveTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
  sort: number;
  group: number;
}

export interface AchieveLvRow {
  id: number;
  exp: number;
  name: TextId;
  des: TextId;
  icon: AssetName;
  reward: Asset[];
  resoure: AssetName;
  sise: number;
  randomAct: AssetName[];
}

export interface WarWorkShopRow {
  id: number;
  level?: number;
  outPut: number;
  iconScale: number;
}

export interface WarMapPosRow {
  mapId: number;
  bg: AssetName;
  positionArray: Point[];
  positionArraySp: Point[];
}

export interface WarParmaRow {
  holdTime: number;
  tired: number[];
  guard: number;
  unableGrab: number;
  grabTime: number;
  clearCD: number;
  clearCDCost: Asset[];
}

export interface ArmyRow {
  Id: number;
  maxMenber: number;
  exp: number;
}

export interface ArmyBattleRow {
  an: number;
  aq: HeroFamily[];
  bb: number[];
  star: number[];
  attribute: AttributeId[];
}

export interface ArmyConfigRow {
  Id: number;
  parm: Value; // by row: 2, 13 asset; 4, 9, 11, 12, 16 number; 8 [low, high, days][]; 10 [low, high]
}

export interface ArmyDonateRow {
  Id: number;
  cost: number;
  point: number;
  rewardExp: number;
  contribute: number;
  reward: Asset;
  name: TextId;
}

export interface ArmyDonateRewardRow {
  Id: number;
  cost: number;
  reward: Asset[];
  reward2: Asset[];
}

export interface ArmyRewardRow {
  id: number;
  boss: number;
  killReward: Asset[];
  weekReward1: Asset[];
  weekReward2: Asset[];
  weekReward3: Asset[];
  weekReward4: Asset[];
  weekReward5: Asset[];
}

export interface CoinFingerRow {
  cost: number;
  time: number;
  rewardExp: number;
  contribute: number;
  name: number;
}

export interface VIPRow {
  id: number;
  vipRight: number[];
  vipExp: number;
  vipDes: TextId[];
  vipReward: Asset[];
  dayReward: Asset[];
}

export interface OfferTaskRow {
  star: number;
  time: number;
  heroNum: number;
  heroStar: number[];
}

export interface OfferParmRow {
  id: number;
  firstNum: number;
  addOffer: Asset[][];
  refresh: Asset;
  finish: [hours: number, diamonds: number][]; // five
}

export interface OfferRewardRow {
  id: number;
  name: TextId;
  decs: TextId;
}

export interface ChargeRow {
  chargeId: number;
  amount: number;
  exchange: number;
  CN: number;
  vipExp: number;
  channelChargeId: string;
}

export interface FirstChargeRow {
  id: number;
  chargeId: number;
  limitTime: number;
  immediateReward: Asset;
  showHeroId: number;
  dayReward: Asset[][];
}

export interface DiamondRow {
  id: number;
  chargeId: number;
  name: TextId;
  present: Asset;
  icon: AssetName;
}

export interface TeHuiRow {
  id: number;
  refreshTime: number;
  roleLevel: number;
  pass: number;
  chargeId: number;
  buyNum: number;
  reward: Asset[];
  icon: AssetName;
}

export interface TeQuanRow {
  id: number;
  chargeId: number;
  speedUpFree: number;
  speedUpPay: number;
  reward: Asset[];
  name: TextId;
  des: TextId;
  icon: AssetName;
  rewardAll: number;
  dayReward: Asset[];
  dailyCollect: number;
}

export interface FundRow {
  id: number;
  chargeId: number;
}

export interface PGiftRow {
  id: number;
  type: number;
  limitTime: number;
  itemNum: number;
  buyNum: number;
  chargeId: number;
  name: TextId;
  param: Value[]; // for the slots of name
  des: TextId;
  item: Asset[];
  picture: AssetName;
  duobei?: number;
}

export interface LostGiftRow {
  id: number;
  name: TextId;
  icon: AssetName;
  chargeId: number;
  item: Asset[];
}

export interface FirstCharge6Row {
  id: number;
  chargeId: number;
  chargeNum: number;
  dayReward: Asset[][];
  showHeroId: Asset;
}

export interface LoginBookRewardRow {
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface LoginBookParmRow {
  id: number;
  Param: Value; // by row: 1, 4 number; 3 [kind, sub id]; 5 asset[]; 9, 18 text id; 11, 12, 14, 15, 16, 17 string
}

export interface CfgDailyChargeRow {
  id: number;
  chargeId: number;
  reward: Asset[];
}

export interface CfgDailyChargeConfigRow {
  Id: number;
  parm: Value; // by row: 1 number; 4 asset[]
}

export interface CfgCharge18Row {
  id: number;
  reward: Asset[];
  goWay: number[][];
}

export interface GrowFundRow {
  id: number;
  roleLevel: number;
  reward: Asset[];
  buyIt: number;
}

export interface TowerFundRow {
  id: number;
  tower: number;
  reward: Asset[];
  buyIt: number;
}

export interface ArchipelagoFundRow {
  id: number;
  Archipelago: number;
  reward: Asset[];
  buyIt: number;
}

export interface GloryParamRow {
  id: number;
  chargeId: number;
  integralCost: [pointsPerBundle: number, diamondsPerBundle: number];
  show: Asset[];
  allReward: number;
}

export interface HonourRow {
  id: number;
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface SevenRewardRow {
  reward: Asset[];
}

export interface Task7dRow {
  id: number;
  day: number;
  target: number[];
  reward: Asset[];
  shop?: [offered: Asset, price: Asset]; // first row of a day
}

export interface Task7dScoreRow {
  id: number;
  reward: Asset[];
}

export interface ActRecruitUpRow {
  id: number;
  heroId: [leftHeroId: number, rightHeroId: number];
  team: number[];
  decChoose: TextId;
  dec: TextId;
  decTeam: TextId;
  country: number;
  leftSp: AssetName;
  rightSp: AssetName;
}

export interface ActClientRow {
  icon: AssetName;
  name: TextId;
  type: number;
  sysID: string | number[];
  sort: number;
  banner: AssetName;
  title: AssetName;
  desc: TextId;
}

export interface RankStrategyRow {
  rankid: number;
  wayId: WayId;
  desc: TextId;
}

export interface WitBattleRewardRow {
  id: number;
  rankId: number;
  rank: number[];
  rewards: Asset[];
}

export interface WitBattleConfigRow {
  des: TextId[];
  diamond: number[];
}

export interface GoddessRow {
  id: number;
  act: number;
  reward: Asset[];
  show: number;
}

export interface GoddessConfigRow {
  id: number;
  config: Value; // by row: 1 asset[][] (eight); 2, 4 asset[]; 3 number
}

export interface ChickenRunMapRow {
  id: number;
  type: number;
  COORD: [column: number, row: number];
  paint: AssetName;
  parm: Value; // by level: asset (type 1) or number (type 2)
}

export interface ChickenRunConfigRow {
  act: number;
  badge: number[]; // first: asset kind
  dice_random: [kind: number, subId: number];
  dice_tech: [kind: number, subId: number];
  type: string;
  parm: string;
  item_frame: AssetName;
  dice_quota: number;
  dice_price: [kind: number, price: number];
}

export interface ChickenRunAchieveRow {
  id: number;
  num: number;
  reward: Asset[];
}

export interface ChickenRunRougeRow {
  id: number;
  name: TextId;
  des: TextId;
}

export interface TurntableRewardRow {
  id: number;
  reward: Asset[];
  best: number;
}

export interface TurntableParmRow {
  config: number;
  param: Value; // by row: 1, 2, 3, 8 number; 4 [kind, amount]; 5, 6 asset; 7 [up to, price][]
}

export interface FeatherConfigRow {
  act: number;
  shopID: number;
  endTime: number;
  actIcon: AssetName;
  actname: TextId;
  namePic: AssetName;
  banner: AssetName;
  bannerdec: AssetName;
}

export interface ChikenAndEggRow {
  id: number;
  act: number;
  reward: Asset[];
}

export interface CeBossRow {
  id: number;
  hp: number;
  shop: number;
  name1: TextId;
  name2: TextId;
  modle1: AssetName;
  modle2: AssetName;
}

export interface CeConfigRow {
  id: number;
  config: Value; // by row: 5 asset[] (1, 10 and 20 draws); 7 [raffle records, attack records]; 10 number
}

export interface CeBuffRow {
  id: number;
  config: [percent: number, seconds: number];
  text: TextId;
  icon: AssetName;
}

export interface BossRankRewardRow {
  rank: [from: number, to: number];
  reward: Asset[];
}

export interface HeroContractRow {
  act: number;
  hero: Asset;
  decPic: AssetName;
  heroPic: AssetName;
}

export interface HeroContractParamRow {
  configID: number;
  param: number;
}

export interface ActivityIconRow {
  Name: TextId;
  Icon: AssetName;
  act: number;
}

export interface HeroReplacementRow {
  id: number;
  act: number;
  // a cost that is missing is none
  diamond?: number;
  heroSP?: Asset; // [kind, hero id, count, star]
  heroRace?: [country: number, star: number, count: number];
  ArtifactSP?: Asset; // [kind, weapon id, count, grade]
  aimReward: Asset[];
}

export interface MysteriousRow {
  act: number;
  configName: TextId;
  showReward: Asset[];
  xiaoRes: number[];
  shop: number;
  SPshop: number;
  picTips: number;
}

export interface MysteriousDailyRow {
  id: number;
  target: number[];
}

export interface MysteriousMapRow {
  levelID: number;
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[];
}

export interface CfgTimelimitedgiftRow {
  id: number;
  chargeId: number;
  item: Asset[];
}

export interface ChickenGiftRow {
  act: number;
  id: number;
  show: Asset[];
  item: number[];
}

export interface BraveTowerRow {
  id: number;
  number: number;
  rankId: number;
  rewards: Asset[];
  star: [kind: number, number: number, number: number][];
}

export interface BraveTowerRewardRow {
  id: number;
  target: [firstRank: number, lastRank: number];
  reward: Asset[];
}

export interface BraveTowerConfigRow {
  config: Value; // by row: 2 asset; 6, 7, 8 number
  id: number;
}

export interface LoadingJsonRow {
  title: TextId;
}

export interface GuideRow {
  Id: number;
  trigger: number;
  pam: (number | string)[];
  trigger_stop?: number;
  pam_stop: (number | string)[];
  UI: AssetName[];
  mast: number;
  tipsPo: Point;
  tips: TextId;
  img: AssetName;
  delay: number;
  btnBorder: [bottom: number, top: number, left: number, right: number];
  fguide: [rootType: number, rootId: number, type: number, id: number][];
  ifFun: number;
  ifparam: Value[];
  nestId: [type: number, id: number][];
  repeat: number;
  skip: [0] | [type: number, id: number];
}

export interface PlotRow {
  Id: number;
  type: number;
  pam: (number | string)[];
  plot: PlotLine[];
  ato: number;
  ifFun: number;
  ifparam: Value[];
  nestId: [type: number, id: number][];
  repeat: number;
  skip: [0] | [type: number, id: number];
}

export interface WheelRow {
  Id: number;
  pass: number;
  reward: Asset;
}

export interface SystemOpsRow {
  area: number;
  sort: number;
  system: number;
}

export interface EntityAnimRow {
  id: number;
  params: number[][];
}

export interface EntityAnimTypeRow {
  id: number;
  animType: number;
  startParams: Point | number; // scale or opacity
  endParams: Point | number; // scale or opacity
  time: number;
  easing: string;
}

export interface GodWarRewardRow {
  id: number;
  rankReward: Asset[];
  guessNeedItem: Asset;
  guessNeedCion: Asset;
  guessReward: Asset;
  guessRewardMore: Asset;
  guessLoseReward: Asset;
  guessLoseRewardMore: Asset;
}

export interface EggRecruitRow {
  id: number;
  cost: Asset;
  des: TextId;
}

export interface EggScoreRow {
  Id: number;
  score: number;
  reward: Asset;
}

export interface WitBattleRow {
  a: number;
  j: WitBattleEntry[];
}

export interface ChickPlayRow {
  id: number;
  joyful: number;
  reward: Asset[];
  item: Asset[];
}

export interface BeastIslandMissionRow {
  id: number;
  name: string;
  difficulty: number;
  level_id: number[];
  buff_our: number[];
  objective: number[];
  buff: number[];
  objective_2: number[];
  reward: Asset[];
}

export interface BeastIslandDifficultyRow {
  id: number;
  title_icon: AssetName;
  num_icon: AssetName;
  hang_reward: Asset[];
}

export interface BeastIslandPlunderRow {
  id: number;
  name: TextId;
  unlock_id: number;
  reward: Asset[];
  rewardWeight: number[];
}

export interface BeastIslandEmbattleRow {
  box_id: number;
  id: number; // same as box_id
  ex_unlock: number;
  af_unlock: number;
}

export interface BeastIslandAchieveRow {
  id: number;
  difficulty: number;
  level_id: number;
  reward: Asset[];
}

export interface BeastIslandParmRow {
  config_id: number;
  id: number; // same as config_id
  parm: Value; // by row: 1 asset[]; 2, 3, 4, 9, 10, 14, 15, 16, 19 number; 7 [floor, slots][]; 12 number[] (two); 13 [[low star, high star], percent][]; 17 [kind, price][]
}

export interface BeastIslandBattleRow {
  an: number;
  id: number; // same as an
  aq: HeroFamily[];
  bb: number[];
  star: number[];
  attribute: AttributeId[];
}

export interface WorshipRow {
  id: number;
  param: Asset[]; // first entry: cost; row 1 one draw, row 2 ten draws
}

export interface ActCustomizedRow {
  configID: number;
  id: number;
  name: string;
  chargeId: number;
  reward: Asset[];
  pool1: Asset[];
  pool2: Asset[];
  pool3: Asset[];
  pool4: Asset[];
}

export interface ActDrechargeRow {
  act: number;
  id: number;
  chargeId: number;
  reward: Asset[];
  boxIcon: AssetName;
}

export interface StuntRow {
  id: number;
  type: number;
  parameter: number[];
  buffer: BuffId[];
  name: TextId;
  des: TextId;
  icon: AssetName;
  display: number;
}

export interface TopArenaLevelRow {
  id: number;
  target: number; // 10 x grade + step
  score: number;
  reward: Asset[];
}

export interface TopArenaSeasonRow {
  target: number[]; // [grade] or [grade, first rank, last rank (0: open)]
  reward: Asset[];
}

export interface TopArenaConfigRow {
  Id: number;
  parm: Value; // by row: 1, 3 asset[]; 2, 16 number; 5 number[]
}

export interface OrientRow {
  id: number;
  VIP: number;
  cost: Asset[];
  ten_cost: Asset[];
  cost2: [kind: number, amount: number][];
  ten_cost2: Asset[];
  max_time: number;
  pool: number[];
  rate: number[];
}

export interface OrientPoolRow {
  id: number;
  rewardId: number;
  showID: number;
  VIP: [lowest: number, highest: number];
  reward: Asset[];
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
  parm: Value; // by row: 2 number; 3 asset[]
}

export interface HolidayOrderRow {
  id: number;
  rewardconfig: number;
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface HolidayOrderSumRow {
  act: number;
  rewardConfig: number;
  integral: [kind: number, subId: number];
  integralCost: [pointsPerBundle: number, diamondsPerBundle: number];
  chargeID: number;
  PayName: TextId;
  text: AssetName;
  show: Asset[];
  allReward: number;
  bright: AssetName;
  dark: AssetName;
  banner: AssetName;
  borderTop: AssetName;
  borderBot: AssetName;
  dectext: TextId;
  getParam: number[];
  name: TextId;
  Icon: AssetName;
}

export interface CfgSheepRow {
  id: number;
  data: {
    width: number;
    height: number;
    tilewidth: number;
    tileheight: number;
    layers: { name: string; data: number[]; offsetx?: number; offsety?: number }[];
  };
}

export interface CfgMatchRow {
  id: number;
  pattern: number;
  layer: [from: number, to: number, kinds: number][];
  total: number;
  model: number;
}

export interface CfgCionRewardRow {
  Id: number;
  cost: number;
  reward: Asset[];
}

export interface CarnieParmRow {
  id: number;
  config: Value; // by row: 4 [percent, number][]; 5 number[]; 6 asset[]
}

export interface MiniGame2Row {
  id: number;
  img: AssetName;
  identity: number;
  total: [number: number, figureId: number][];
  type: [number: number, figureId: number][];
  rewards: Asset[];
}

export interface Mathch2MonRow {
  Id: number;
  type: number;
  reward: number;
  att: number;
}

export interface MergeArenaDailyRow {
  id: number;
  target: number;
  reward: Asset[];
}

export interface MergeArenaLevelRow {
  id: number;
  target: number; // grade 1-8
  score: number;
  reward: Asset[];
}

export interface MergeArenaSeasonRow {
  target: [firstRank: number, lastRank: number];
  reward: Asset[];
}

export interface MergeArenaMapRow {
  levelID: number;
  h2: BoardMapId;
  i2: PlacedPiece[];
  ae: number[];
  r: number;
}

export interface MergeArenaConfigRow {
  Id: number;
  parm: number;
}

export interface CfgTaoContendForHegemonyConfigRow {
  Id: number;
  parm: Value; // number; row 31 [morale per item, stamina per item]
}

export interface CfgTaoCorpsRewardRow {
  ranking: [from: number, to: number];
  reward: Asset[];
}

export interface CfgTaoterritoryRow {
  id: number;
  position: number;
  name: TextId;
  crystaNum: number;
  nameIcon: AssetName;
  iconUi: AssetName;
  reward: Asset[];
  crystalPos: number[][];
  crystalId: number[][];
}

export interface CfgTaocrystalRow {
  id: number;
  outPut: number;
  name: TextId;
  level: number;
  model: AssetName;
  levelXy: Point;
  icon: AssetName;
  reward: Asset[];
  help: TextId;
}

export interface CfgTaotilishopRow {
  id: number;
  type: number;
  reward: Asset[];
  buyNum: number;
  chargeId: number[]; // type 1: price) or number (type 2: charge row
}

export interface DialogueRow {
  id: number;
  systemId: number[];
  chapterId: number;
  target: number;
  vsAB: number;
  targetNum: number;
  dialogueA: ([text: TextId] | [1, text: TextId])[];
}

export interface CfgCelebrityhallOfFameRow {
  id: number;
  name: TextId;
  showUi: number;
}

export interface PillsRow {
  level: number;
  needStar: number;
  needItemNum: number;
  consumeItem: Asset;
  levelAttr: PropertyPair[]; // three, with their caps
  successRate: number;
}

export interface PillsBubbleRow {
  heroID?: number;
  Condition: number;
  dialogue: TextId;
}

/** From a table's name to its row; for the few tables that are one record, to that record. */
export interface Tables {
  HERO_SKELETON: HeroDisplayRow;
  Pet_Skeleton: PetDisplayRow;
  MASTER_SKELETON: UnreadRow;
  TOOL_SKELETON: OrganDisplayRow;
  BUFF_EFFECT: BuffDisplayRow;
  SKILL_RAW: SkillRow;
  SkillPart2: SkillPart2Row;
  BUFF_DATA: BuffRow;
  MAP_INFOMATION: MapAreaRow;
  MAP_HEROLESS: HeroPositionRow;
  MAP_HEROMORE: HeroPositionRow;
  MapHeroSx: HeroPositionRow;
  DuelOther: DuelOtherRow;
  Lord: LordRow;
  RoleHead: RoleHeadRow;
  RoleFrame: RoleFrameRow;
  Hero: HeroRow;
  HeroAttr: HeroAttrRow;
  HeroLv: HeroLvRow;
  HeroStar: HeroStarRow;
  HeroSkill: HeroSkillRow;
  HeroSkill2: HeroSkill2Row;
  HeroPic: HeroPicRow;
  HeroPicPool: UnreadRow;
  PowerCoef: PowerCoefRow;
  HeroRecommend: HeroRecommendRow;
  Pet: UnreadRow;
  BeastsLoft: BeastsLoftRow;
  BeastsLoftEquip: BeastsLoftEquipRow;
  BeastsLoftEquipGradeUp: BeastsLoftEquipGradeUpRow;
  BeastsLoftGradeUp: BeastsLoftGradeUpRow;
  BeastsLoftEquipStarUp: BeastsLoftEquipStarUpRow;
  BeastsLoftConfig: BeastsLoftConfigRow;
  map: BoardMapRow;
  MLineChapter: MLineChapterRow;
  MLineOrgan: MLineOrganRow;
  MLineitemOrgan: MLineitemOrganRow;
  MLineitemOrganBehave: MLineitemOrganBehaveRow;
  MLineMission: MLineMissionRow;
  MLineRandom: MLineRandomRow;
  MLineBattle: BattleChapterRow;
  ServerList: UnreadRow;
  SystemOpen: SystemOpenRow;
  DuelSetting: DuelSettingRow;
  Config: ConfigRow;
  chatAnnouncement: ChatAnnouncementRow;
  music: MusicRow;
  AchieveWay: AchieveWayRow;
  ChapAttr: AttributeRow;
  EquipAttr: AttributeRow;
  OtherAttr: AttributeRow;
  TowerAttr: AttributeRow;
  StoneAttr: AttributeRow;
  WeaponAttr: AttributeRow;
  CampAttr: AttributeRow;
  ArenaAttr: AttributeRow;
  MazeAttr: AttributeRow;
  WarAttr: AttributeRow;
  ArmyAttr: AttributeRow;
  WitBattleAttr: AttributeRow;
  BeastsLoftAttr: AttributeRow;
  BeastIslandAttr: AttributeRow;
  collegeAttr: AttributeRow;
  mergeArenaAttr: AttributeRow;
  braveTowerAttr: AttributeRow;
  medicinalPowderAttr: AttributeRow;
  item: ItemRow;
  money: ItemRow;
  gaine: ItemRow;
  TowerMission: TowerMissionRow;
  TowerBuffer: UnreadRow;
  TowerBattle: TowerBattleRow;
  Stone: StoneRow;
  StoneCoefficient: StoneCoefficientRow;
  StoneLevel: StoneLevelRow;
  StoneSuit: StoneSuitRow;
  stoneAttribute: StoneAttributeRow;
  StoneRecommend: StoneRecommendRow;
  StonePool: UnreadRow;
  StoneTransform: StoneTransformRow;
  Equip: EquipRow;
  Recruit: RecruitRow;
  RecruitPool: UnreadRow;
  CountryRecruit: CountryRecruitRow;
  Rank: RankRow;
  DailyCopyBattle: UnreadRow;
  DailyCopySetting: DailyCopySettingRow;
  DailyCopyMission: DailyCopyMissionRow;
  Weapon: WeaponRow;
  WeaponGrade: WeaponGradeRow;
  WeaponStrengthen: WeaponStrengthenRow;
  WeaponExpend: WeaponExpendRow;
  WeaponRate: WeaponRateRow;
  weaponPiece: WeaponPieceRow;
  MazeSetting: MazeSettingRow;
  MazeEquip: MazeEquipRow;
  MazeEvent: MazeEventRow;
  MazePlot: UnreadRow;
  MazeReward: UnreadRow;
  MazeBattle: UnreadRow;
  Halo: HaloRow;
  TeamArray: TeamArrayRow;
  ShopUi: ShopUiRow;
  Shop: ShopRow;
  Goods: GoodsRow;
  fastShop: FastShopRow;
  AbyssChapter1: AbyssChapter1Row;
  AbyssChapter2: AbyssChapter1Row;
  AbyssChapter3: AbyssChapter1Row;
  AbyssChapter4: AbyssChapter1Row;
  AbyssReward1: AbyssReward1Row;
  AbyssReward2: AbyssReward1Row;
  AbyssReward3: AbyssReward1Row;
  AbyssReward4: AbyssReward1Row;
  AbyssBattle1: BattleChapterRow;
  AbyssBattle2: BattleChapterRow;
  AbyssBattle3: BattleChapterRow;
  AbyssBattle4: BattleChapterRow;
  Camp: CampRow;
  CampBoss: CampBossRow;
  CampChapter: CampChapterRow;
  CampParm: CampParmRow;
  CampReward: UnreadRow;
  CampBattle: CampBattleRow;
  ArenaConfig: ArenaConfigRow;
  ArenaReward: ArenaRewardRow;
  ArenaAi: UnreadRow;
  ArenaBattle: UnreadRow;
  Mail: MailRow;
  Friend: FriendRow;
  Help: UnreadRow;
  LTE: LTERow;
  DayTask: DayTaskRow;
  WeekTask: WeekTaskRow;
  AchieveTask: AchieveTaskRow;
  AchieveLv: AchieveLvRow;
  WarMap: UnreadRow;
  WarWorkShop: WarWorkShopRow;
  WarMapPos: WarMapPosRow;
  WarParma: WarParmaRow;
  WarBattle: UnreadRow;
  Army: ArmyRow;
  ArmyBattle: ArmyBattleRow;
  ArmyConfig: ArmyConfigRow;
  ArmyDonate: ArmyDonateRow;
  ArmyDonateReward: ArmyDonateRewardRow;
  ArmyReward: ArmyRewardRow;
  CoinFinger: CoinFingerRow;
  VIP: VIPRow;
  OfferTask: OfferTaskRow;
  OfferParm: OfferParmRow;
  OfferReward: OfferRewardRow;
  Charge: ChargeRow;
  FirstCharge: FirstChargeRow;
  Diamond: DiamondRow;
  TeHui: TeHuiRow;
  TeQuan: TeQuanRow;
  Fund: FundRow;
  Tyro: FirstChargeRow;
  pGift: PGiftRow;
  LostGift: LostGiftRow;
  FirstCharge6: FirstCharge6Row;
  LoginBookReward: LoginBookRewardRow;
  LoginBookParm: LoginBookParmRow;
  CfgDailyCharge: CfgDailyChargeRow;
  CfgDailyChargeConfig: CfgDailyChargeConfigRow;
  CfgCharge18: CfgCharge18Row;
  GrowFund: GrowFundRow;
  TowerFund: TowerFundRow;
  ArchipelagoFund: ArchipelagoFundRow;
  StrongFund: TowerFundRow;
  GloryParam: GloryParamRow;
  Honour: HonourRow;
  Hardworking: HonourRow;
  GuardWorking: HonourRow;
  MazeWorking: HonourRow;
  SevenReward: SevenRewardRow;
  Task7d: Task7dRow;
  Task7dScore: Task7dScoreRow;
  ActRecruitUp: ActRecruitUpRow;
  ActClient: ActClientRow;
  RoutineActivityClient: UnreadRow;
  RankStrategy: RankStrategyRow;
  WitBattleReward: WitBattleRewardRow;
  WitBattleArmy: WitBattleRewardRow;
  WitBattleConfig: WitBattleConfigRow;
  Goddess: GoddessRow;
  GoddessConfig: GoddessConfigRow;
  chickenRunMap: ChickenRunMapRow;
  chickenRunConfig: ChickenRunConfigRow;
  chickenRunAchieve: ChickenRunAchieveRow;
  chickenRunRouge: ChickenRunRougeRow;
  TurntableReward: TurntableRewardRow;
  TurntableParm: TurntableParmRow;
  HeroGiftReward: UnreadRow;
  ActNewServerCircle: UnreadRow;
  ActNewServerModle: UnreadRow;
  FeatherConfig: FeatherConfigRow;
  chikenAndEgg: ChikenAndEggRow;
  ceBoss: CeBossRow;
  ceConfig: CeConfigRow;
  ceBuff: CeBuffRow;
  cePerReward: BossRankRewardRow;
  ceTeamReward: BossRankRewardRow;
  crossChikenAndEgg: ChikenAndEggRow;
  crossCeBoss: CeBossRow;
  crossCeConfig: CeConfigRow;
  crossCeBuff: CeBuffRow;
  crossCePerReward: BossRankRewardRow;
  crossCeTeamReward: BossRankRewardRow;
  heroContract: HeroContractRow;
  heroContractParam: HeroContractParamRow;
  activityIcon: ActivityIconRow;
  heroReplacement: HeroReplacementRow;
  Mysterious: MysteriousRow;
  MysteriousDaily: MysteriousDailyRow;
  MysteriousReward: UnreadRow;
  MysteriousMap: MysteriousMapRow;
  cfgTimelimitedgift: CfgTimelimitedgiftRow;
  CrossWitBattleReward: WitBattleRewardRow;
  CrossWitBattleArmy: WitBattleRewardRow;
  CrossWitBattleConfig: WitBattleConfigRow;
  ChickenGift: ChickenGiftRow;
  ChickenGiftReward: UnreadRow;
  ActKaifu: UnreadRow;
  BraveTower: BraveTowerRow;
  BraveTowerBattle: BattleChapterRow;
  BraveTowerReward: BraveTowerRewardRow;
  BraveTowerConfig: BraveTowerConfigRow;
  LoadingJson: LoadingJsonRow;
  LanguageText: string;
  Guide: GuideRow;
  Plot: PlotRow;
  Wheel: WheelRow;
  SystemOps: SystemOpsRow;
  EntityAnim: EntityAnimRow;
  EntityAnimType: EntityAnimTypeRow;
  GodWarReward: GodWarRewardRow;
  EggRecruit: EggRecruitRow;
  EggReward: UnreadRow;
  EggScore: EggScoreRow;
  WitBattle: WitBattleRow;
  ChickPlay: ChickPlayRow;
  BeastIslandMission: BeastIslandMissionRow;
  BeastIslandDifficulty: BeastIslandDifficultyRow;
  BeastIslandPlunder: BeastIslandPlunderRow;
  BeastIslandEmbattle: BeastIslandEmbattleRow;
  BeastIslandAchieve: BeastIslandAchieveRow;
  BeastIslandParm: BeastIslandParmRow;
  BeastIslandBattle: BeastIslandBattleRow;
  worship: WorshipRow;
  worshipPool: UnreadRow;
  WorshipAct: UnreadRow;
  ActTaskLevel: UnreadRow;
  ActTaskLogin: UnreadRow;
  ActTaskRecruitScore: UnreadRow;
  ActTaskPrayScore: UnreadRow;
  ActTaskDiamond: UnreadRow;
  ActTaskHero: UnreadRow;
  ActTaskCharge: UnreadRow;
  ActTaskWeapon: UnreadRow;
  ActTaskStone: UnreadRow;
  ActTaskTurntable: UnreadRow;
  ActTaskGoddess: UnreadRow;
  ActCustomized: ActCustomizedRow;
  ActDrecharge: ActDrechargeRow;
  mlineRankReward: UnreadRow;
  mlineRankFreeReward: UnreadRow;
  mlineRank: UnreadRow;
  powerRankReward: UnreadRow;
  powerRankFreeReward: UnreadRow;
  powerRank: UnreadRow;
  stoneRankReward: UnreadRow;
  stoneRankFreeReward: UnreadRow;
  stoneRank: UnreadRow;
  weaponRankReward: UnreadRow;
  weaponRankFreeReward: UnreadRow;
  weaponRank: UnreadRow;
  recruitRankReward: UnreadRow;
  recruitRankFreeReward: UnreadRow;
  recruitRank: UnreadRow;
  prayRankReward: UnreadRow;
  prayRankFreeReward: UnreadRow;
  prayRank: UnreadRow;
  ritesRankReward: UnreadRow;
  ritesRankFreeReward: UnreadRow;
  ritesRank: UnreadRow;
  crossRecruitRankReward: UnreadRow;
  crossRecruitRankFreeReward: UnreadRow;
  crossRecruitRank: UnreadRow;
  crossPrayRankReward: UnreadRow;
  crossPrayRankFreeReward: UnreadRow;
  crossPrayRank: UnreadRow;
  crossRitesRankReward: UnreadRow;
  crossRitesRankFreeReward: UnreadRow;
  crossRitesRank: UnreadRow;
  shareTask: WeekTaskRow;
  sharePost: WeekTaskRow;
  shareWar: WeekTaskRow;
  stunt: StuntRow;
  bossBuff: UnreadRow;
  XPeakGroup: UnreadRow;
  XThemeGroup: UnreadRow;
  XBcGroup: UnreadRow;
  XGodWarGroup: UnreadRow;
  XCarnieGroup: UnreadRow;
  XWarGroup: UnreadRow;
  XHegeGroup: UnreadRow;
  topArenaDaily: WeekTaskRow;
  topArenaLevel: TopArenaLevelRow;
  topArenaSeason: TopArenaSeasonRow;
  topArenaConfig: TopArenaConfigRow;
  Orient: OrientRow;
  OrientPool: OrientPoolRow;
  collegeCourse: CollegeCourseRow;
  collegeCourseUp: CollegeCourseUpRow;
  collegeItem: CollegeItemRow;
  collegeConfig: CollegeConfigRow;
  transformItem: UnreadRow;
  holidayOrder: HolidayOrderRow;
  holidayOrderParam: UnreadRow;
  holidayOrderSum: HolidayOrderSumRow;
  cfgSheep: CfgSheepRow;
  cfgMatch: CfgMatchRow;
  MatchReward: BossRankRewardRow;
  cfgCionReward: CfgCionRewardRow;
  CarnieReward: BossRankRewardRow;
  CarnieParm: CarnieParmRow;
  miniGame2: MiniGame2Row;
  mathch2Mon: Mathch2MonRow;
  GodWarCrossReward: GodWarRewardRow;
  mergeArenaDaily: MergeArenaDailyRow;
  mergeArenaLevel: MergeArenaLevelRow;
  mergeArenaSeason: MergeArenaSeasonRow;
  mergeArenaMap: MergeArenaMapRow;
  mergeArenaNpc: UnreadRow;
  mergeArenaConfig: MergeArenaConfigRow;
  cfgTaoContendForHegemonyConfig: CfgTaoContendForHegemonyConfigRow;
  cfgTaoCorpsReward: CfgTaoCorpsRewardRow;
  cfgTaoDailyreward: WeekTaskRow;
  cfgTaoTerritoryReward: UnreadRow;
  cfgTaoterritory: CfgTaoterritoryRow;
  cfgTaocrystal: CfgTaocrystalRow;
  cfgTaotilishop: CfgTaotilishopRow;
  dialogue: DialogueRow;
  cfgCelebrityhallOfFame: CfgCelebrityhallOfFameRow;
  hallOfFame: WeekTaskRow;
  Pills: PillsRow;
  PillsBubble: PillsBubbleRow;
}

type TableName = keyof Tables;
type RecordTable = 'WeaponRate' | 'CampParm' | 'WarParma' | 'LanguageText';
type HeaderRowTable =
  | 'SKILL_RAW'
  | 'ChapAttr'
  | 'EquipAttr'
  | 'OtherAttr'
  | 'TowerAttr'
  | 'StoneAttr'
  | 'WeaponAttr'
  | 'CampAttr'
  | 'ArenaAttr'
  | 'ArmyAttr'
  | 'BeastsLoftAttr'
  | 'BeastIslandAttr'
  | 'collegeAttr'
  | 'mergeArenaAttr'
  | 'braveTowerAttr'
  | 'medicinalPowderAttr';

/** The path of a table. */
export type RefPath = (typeof Ref)[TableName];
type NameOf<P extends RefPath> = { [N in TableName]: (typeof Ref)[N] extends P ? N : never }[TableName];

/** A row of the table at a path. */
export type RowOf<P extends RefPath> = Tables[NameOf<P>];

/** A table as it is stored: its rows, a header and value lists, or one record. */
export type TableData<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends HeaderRowTable
      ? [columns: string[], ...rows: Value[][]]
      : RowOf<P>[];

/** A table by the value of its key field; `item` has a second map by sub id below each kind. */
export type TableDic<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends 'item'
      ? Map<number, Map<number, RowOf<P>>>
      : Map<number, RowOf<P>>;
