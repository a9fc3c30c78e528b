/*
 * The constants of a battle and the numbers that tables and reports carry. Imported through `DuelDefine`.
 * This module imports nothing, so that it is there whichever battle module loads first.
 */

/** The field in field units; x runs from -360 to 360, y from -720 to 720. */
export const ViewPortWidth = 720;
export const ViewPortHeight = 1440;
export const DuelGridX = 12;
export const DuelGridY = 4;
/** Width of a grid column and height of a grid row. */
export const GridXNums = 60;
export const GridYNums = 360;

/** Factors of a unit's seeded spread of attack range and move speed. */
export const attackRangeRate = 0.15;
export const moveSpdRate = 0.112;

/** Event times of skill timelines are frames at this rate. */
export const DuelDesignFps = 60;
/** The frames of an engine tick, whatever the battle speed. */
export const FRAMES_A_TICK = 10;
export const TICKS_A_SECOND = DuelDesignFps / FRAMES_A_TICK;
export const DuelServerTime = 10;
export const DuelPvpMaxRound = 10;
/** A full power bar. */
export const MaxPvePower = 100;
export const MaxPvpPower = 4;

/** Effect slots of a skill are numbered below this. */
export const SkillLNum = 5;
export const SkillLength = 5;
/** Units below this grade digit have no power bar. */
export const POWER_UNIT_ID = 4;
/** Of the skill pairs skill1 to skill8 of a hero row, the first are for PvE, the others for PvP. */
export const PveSkillLength = 3;
export const PvpSkillLength = 5;

/** Times of the views' blood and power bars; they don't follow the battle speed. */
export const DuelBloodTime = 40;
export const DuelUpBloodTime = 40;
export const DuelBossHpTime = 10;
export const DuelPowerTime = 10;

export const AtkRepulseTime = [6, 6, 6, 6];
export const AtkRepulseRange = [30, 40, 50, 60];

/** Battle types: which feature a battle belongs to. */
export enum BattleStyle {
  simulator = -1,
  defalut = 3,
  dailyCopy = 20,
  pvpPagoda = 21,
  maze = 22,
  camp = 23,
  war = 24,
  arena = 25,
  topArena = 26,
  abyss = 30,
  armyBoss = 38,
  beastIsland = 50,
  godWar = 57,
  witBattle = 60,
  ruinExplorers = 95,
  godWarCross = 99,
  arenaMerge = 101,
  hege = 106,
  braveTower = 113,
}

/** The rules of a battle: a real-time fight on the field, or turns of one against one. */
export enum BattleMode {
  pve = 0,
  pvp = 1,
}

/** The side of a unit. */
export enum DuelType {
  atkDuel = 0,
  defDuel = 1,
}

/** The winner as a report names it. */
export enum DuelWin {
  Exp = 0,
  Atk = 1,
  Def = 2,
}

/** The outcome for the attacker; 0 while undecided. */
export enum BattleResult {
  Win = 1,
  Lose = 2,
}

export enum SkillType {
  normal = 0,
  active = 1,
  trigger = 2,
  passivity = 3,
  sputter = 4,
}

/** The slot a skill belongs to. */
export enum SkillKind {
  normal = 0,
  skill1 = 1,
  skill2 = 2,
  skill3 = 3,
  rockSkill = 4,
  awakeSkill = 5,
  artifactSkill = 6,
}

export enum AtkType {
  short = 1,
  medium = 2,
  long = 3,
}

export enum HeroType {
  zhugong = 0,
  tank = 1,
  warrior = 2,
  longRange = 3,
}

/** Events of a cast's timeline. */
export enum DuelTimeType {
  actionEvent = 0,
  trajectoryEvent = 1,
  effectEvent = 2,
  hurtEvent = 3,
  overEvent = 4,
  skillDecEvent = 5,
  normalVibrateEvent = 6,
  screenVibrateEvent = 7,
  trajectoryStrikeEvent = 8,
  addBlackBgEvent = 9,
  heroMoveEvent = 10,
  heroMoveBackEvent = 11,
  soundEvent = 12,
}

/** Where an event of a timeline is anchored. */
export enum DuelTimeRange {
  none = 0,
  selfPos = 1,
  targetPos = 2,
  configPos = 3,
}

export enum DuelEvent {
  duelSimulatorSkillPlay = -1,
}

/** Numbered animations of the automatic skeleton player. */
export enum ActionType {
  stand = 1,
  hit = 2,
  run = 3,
  die = 4,
  hurtfly = 5,
  skill = 6,
  idle = 7,
  happy = 8,
  attack_1 = 9,
  attack_2 = 10,
  deadSkill = 11,
  injured_1 = 12,
  injured_2 = 13,
  stand_2 = 14,
  win = 15,
}

/** Ranks of the animation names. */
export enum ActionNameOrder {
  stand = 1,
  stand_2 = 2,
  injured_1 = 3,
  injured_2 = 4,
  run = 5,
  win = 6,
  idle = 7,
  hit = 8,
  hurtfly = 9,
  attack_1 = 10,
  attack_2 = 11,
  deadSkill = 12,
  skill = 13,
  happy = 14,
  die = 15,
  comeback = 16,
}

/** Animation names of the unit skeletons. */
export const ActionName = {
  stand: 'stand',
  hit: 'hit',
  run: 'run',
  die: 'die',
  hurtfly: 'hurtfly',
  skill: 'skill',
  idle: 'idle',
  happy: 'happy',
  attack_1: 'attack_1',
  attack_2: 'attack_2',
  injured_1: 'injured_1',
  injured_2: 'injured_2',
  stand_2: 'stand_2',
  win: 'win',
  comeback: 'comeback',
  deadSkill: 'deadSkill',
  purchase: 'purchase',
} as const;

/** Skin names of the unit skeletons. */
export const SkinName = {
  default: 'default',
  skin01: 'skin01',
  skin02: 'skin02',
} as const;

/** Events that let a trigger or passive skill fire. */
export enum TouchOff {
  injured = 1,
  injuredByFar = 2,
  injuredByNear = 3,
  choiceSkill = 4,
  damage = 5,
  createHero = 6,
  heroDie = 7,
  killHero = 8,
  duelStartBefore = 9,
  pvpSkill = 2001,
  pvpApproachAfter = 2002,
  pvpActionBefore = 2003,
  pvpActionAfter = 2004,
  pvpNormalAtkAfter = 2005,
  pvpSkillAtkAfter = 2006,
  pvpAtkAfter = 2007,
  pvpPowerSkillAfter = 2008,
  pvpCritAfter = 2009,
  pvpDodgeAfter = 2010,
  pvpParryAfter = 2011,
  pvpBeInjuredBefor = 2012,
  pvpBeInjuredAfter = 2013,
  pvpDieBefore = 2014,
  pvpTouchBuffAfter = 2015,
  pvpRemainPercent = 2016,
  pvpStartRemainPercent = 2017,
  pvpRoundSafe = 2018,
  pvpAllSkillLx = 2019,
  pvpEnemyPowerDown = 2020,
  pvpKillHero = 2021,
  pvpEnemyRemainPercent = 2022,
  pvpChangeNormalSkill = 2023,
  pvpTouchSpecEffect = 2024,
  pvpNormalSkillEnemyRemainPercent = 2025,
  pvpPassiveSkill1After = 2026,
  pvpPassiveSkill2After = 2027,
  pvpPassiveSkill1Count = 2028,
  pvpPassiveSkill2Count = 2029,
  pvpStartDuelBefore = 2030,
  pvpPassiveSkill1AndSkill2After = 2031,
  pvpSelfCampApproachAfter = 2032,
  pvpMeetEnemy = 2033,
  pvpFirstBeInjured = 2034,
  pvpSelfCampSkillAfter = 2206,
  pvpSelfCampCritAfter = 2209,
  pvpSelfCampDodgeAfter = 2210,
  pvpSelfCampBlockAfter = 2211,
  pvpSelfCampBeinjureBefore = 2212,
  pvpSelfCampDieAfter = 2214,
  pvpSelfCampFroceSkill = 2301,
  pvpSelfCampBeinjureSkill = 2302,
  pvpSelfCampBeinjureCrit = 2303,
  pvpSelfCampBeinjureDodge = 2304,
  pvpSelfCampBeinjureBlock = 2305,
  pvpSelfCampControl = 2306,
  pvpSelfCampAtkAfter = 2307,
}

/** Whom a skill aims at. The letters A to E stand for Orc, Hum, Alien, Devil and God. */
export enum SkillTarget {
  friendObj = 1,
  minDisObj = 2,
  rangeObj = 3,
  selfObj = 4,
  injuredObj = 5,
  keepHitMinDisObj = 6,
  AttackRear = 7,
  AttackRearMultiple = 8,
  horizontal = 9,
  circle = 10,
  line = 11,
  selfProfession = 12,
  enemyProfession = 13,
  selfMaxClass = 14,
  enemyMaxClass = 15,
  pvpEnemy = 2501,
  pvpSelf = 2502,
  pvpSelfDieObj = 2503,
  pvpSelfAllCountryObj = 2504,
  pvpSelfAllACountryObj = 2505,
  pvpSelfAllBCountryObj = 2506,
  pvpSelfAllCCountryObj = 2507,
  pvpSelfAllDCountryObj = 2508,
  pvpSelfAllECountryObj = 2509,
  pvpEnemyAllCountryObj = 2510,
  pvpEnemyAllACountryObj = 2511,
  pvpEnemyAllBCountryObj = 2512,
  pvpEnemyAllCCountryObj = 2513,
  pvpEnemyAllDCountryObj = 2514,
  pvpEnemyAllECountryObj = 2515,
  pvpSelfSortAnyCountryObj = 2516,
  pvpSelfSortAnyACountryObj = 2517,
  pvpSelfSortAnyBCountryObj = 2518,
  pvpSelfSortAnyCCountryObj = 2519,
  pvpSelfSortAnyDCountryObj = 2520,
  pvpSelfSortAnyECountryObj = 2521,
  pvpEnemySortAnyCountryObj = 2522,
  pvpEnemySortAnyACountryObj = 2523,
  pvpEnemySortAnyBCountryObj = 2524,
  pvpEnemySortAnyCCountryObj = 2525,
  pvpEnemySortAnyDCountryObj = 2526,
  pvpEnemySortAnyECountryObj = 2527,
  pvpSelfRandomAnyCountryObj = 2528,
  pvpSelfRandomAnyACountryObj = 2529,
  pvpSelfRandomAnyBCountryObj = 2530,
  pvpSelfRandomAnyCCountryObj = 2531,
  pvpSelfRandomAnyDCountryObj = 2532,
  pvpSelfRandomAnyECountryObj = 2533,
  pvpEnemyRandomAnyCountryObj = 2534,
  pvpEnemyRandomAnyACountryObj = 2535,
  pvpEnemyRandomAnyBCountryObj = 2536,
  pvpEnemyRandomAnyCCountryObj = 2537,
  pvpEnemyRandomAnyDCountryObj = 2538,
  pvpEnemyRandomAnyECountryObj = 2539,
  pvpSelfUpBattleObj = 2540,
  pvpSelfTheStrongestForce = 2541,
  pvpSelfTheFirstHero = 2542,
  pvpSelfAllRandom = 2543,
  pvpEnemyAllRandom = 2544,
  pvpNextSelfHero = 2545,
  pvpNextEnemyHero = 2546,
}

/** What an effect slot of a skill does. */
export enum EffKind {
  hurt = 1,
  cure = 2,
  suckBlood = 3,
  property = 4,
  summon = 5,
  buff = 6,
  cancelBuff = 7,
  enemyProperty = 8,
  shield = 9,
  summonBuff = 10,
  releaseBuffCoefficient = 11,
  reboundCoefficient = 12,
  getBuffCoefficient = 13,
  hurtByPercentage = 14,
  pvpHurt = 3001,
  pvpCure = 3002,
  pvpSuckBlood = 3003,
  pvpProperty = 3004,
  pvpSummon = 3005,
  pvpBuff = 3006,
  pvpCancelBuff = 3007,
  pvpEnemyProperty = 3008,
  pvpShield = 3009,
  pvpSummonBuff = 3010,
  pvpReleaseBuffCoefficient = 3011,
  pvpReboundCoefficient = 3012,
  pvpGetBuffCoefficient = 3013,
  pvpHurtByPercentage = 3014,
  pvpTheftProperty = 3015,
  pvpClearBuff = 3016,
  pvpDieSendPower = 3017,
  pvpReplyPower = 3018,
  pvpTheftPower = 3019,
  pvpAddEffectByloseHp = 3020,
  pvpIgnoreBuff = 3021,
  pvpIgnoreProperty = 3022,
  pvpMustCritical = 3023,
  pvpFollowSkill = 3024,
  pvpUnDodge = 3025,
  pvpTargetPowerEffect = 3026,
  pvpCurePercent = 3027,
  pvpFireNumEffect = 3028,
  pvpUseSoul = 3029,
  pvpAddEffectByDeBuff = 3030,
  pvpClearThreeBuff = 3031,
  pvpClearOneBuffOrHurt = 3032,
}

/** The quantity that an effect value is based on. */
export enum EffProperty {
  averageMaxHp = -9,
  strongestForce = -8,
  averageDamage = -7,
  fireLayers = -6,
  suckBlood = -5,
  lossHp = -4,
  enemyMaxHp = -3,
  realInjuried = -2,
  enemyCurHp = -1,
  beInjuried = 0,
  blood = 1,
  injuried = 2,
  maxblood = 3,
  powerBar = 100,
}

/** Who receives the buff of a skill. */
export enum BuffEffectObj {
  target = 1,
  self = 2,
  ownSide = 3,
  enemySide = 4,
}

/** Classes of buffs: 1, 3, 4 and 5 help their bearer; 2, 6, 7 and 8 harm it. */
export enum BuffType {
  neutral = 0,
  normalBuff = 1,
  normalDebuff = 2,
  atkBuff = 3,
  defBuff = 4,
  otherBuff = 5,
  atkDebuff = 6,
  defDebuff = 7,
  otherDebuff = 8,
}

/** What a buff does. */
export enum BuffEffKind {
  property = 1,
  cure = 2,
  hurt = 3,
  control = 4,
  beishui = 5,
  fankui = 6,
  stopcure = 7,
  wudi = 8,
  curecoefficient = 9,
  controlcoefficient = 10,
  controlimmunity = 11,
  skilladd = 12,
  swordresister = 13,
  bowresister = 14,
  hurtPercentageImmunity = 15,
  stopSummon = 16,
  pvpProperty = 4001,
  pvpCure = 4002,
  pvpHurt = 4003,
  pvpControl = 4004,
  pvpBeishui = 4005,
  pvpFankui = 4006,
  pvpStopcure = 4007,
  pvpWudi = 4008,
  pvpCurecoefficient = 4009,
  pvpControlcoefficient = 4010,
  pvpControlimmunity = 4011,
  pvpSkilladd = 4012,
  pvpSwordresister = 4013,
  pvpBowresister = 4014,
  pvpHurtPercentageImmunity = 4015,
  pvpStopSummon = 4016,
  pvpDodgeBySk = 4017,
  pvpSoulNumber = 4019,
  pvpVampireBuff = 4020,
  pvpImmunityDebuff = 4021,
  pvpResistCritDamage = 4022,
  pvpIgnoreBuffBySelfBuff = 4023,
  pvpPursue = 4024,
  pvpSummonBuff = 4025,
  pvpLockHpShield = 4026,
  pvpChangeMaxHp = 4027,
  pvpStopcure2 = 4028,
  pvpBlood = 4032,
  pvpFire = 4033,
  pvpForceSkill = 4034,
  pvpReducePower = 4036,
  pvpStopUseArtskill = 4037,
  pvpStopPower = 4038,
  pvpSuckBloodNumber = 4039,
}

/** Named properties of hero rows. Battle units use `PKey`. */
export enum HeroProperty {
  hp = 1,
  damage = 2,
  phyIntensity = 3,
  mgcIntersity = 4,
  phyDefence = 5,
  mgcDefence = 6,
  shieldKiller = 7,
  bowResister = 8,
  swordResister = 9,
  critical = 10,
  attackSpace = 11,
  moveSpd = 12,
  attackRange = 13,
  criticalHurt = 14,
  dodge = 15,
  plusHurt = 16,
  reduceHurt = 17,
  finalHurt = 18,
  block = 19,
}

/** The rules under which a battle type is fought. */
export function isPvpByType(battleType: BattleStyle): BattleMode {
  switch (battleType) {
    case BattleStyle.defalut:
    case BattleStyle.abyss:
    case BattleStyle.witBattle:
    case BattleStyle.arenaMerge:
    case BattleStyle.braveTower:
      return BattleMode.pve;
    default:
      return BattleMode.pvp;
  }
}

/** Whether pets take part: in every PvE battle. */
export function isPveUsePet(battleType: BattleStyle): boolean {
  return isPvpByType(battleType) === BattleMode.pve;
}
