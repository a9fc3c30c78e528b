/** The rows of the parameter table that code reads. */
export enum ConfigEnum {
  /** What another name costs. */
  Rename = 1,
  /** Idle time counts for so many seconds at the most. */
  HandUpTimeMax = 2,
  /** What idle time gives. */
  ZzHandUpOutput = 3,
  /** Places for heroes that everybody has. */
  InitMaxHeroCount = 4,
  /** Diamonds for more places, by how often some were bought. */
  BuyMaxHeroCountCost = 5,
  /** So many places are bought at once. */
  BuyMaxHeroCount = 6,
  /** Places for heroes at the most. */
  MaxHeroCountCeil = 7,
  /** The highest star of each quality. */
  HeroQua2StarCeil = 8,
  /** The highest level of each star. */
  HeroStar2LvCeil = 9,
  /** What a draw of a help in the pagoda costs. */
  llPagodaExpend = 10,
  /** Levels at which spirit stones gain something new. */
  HeroStoneUpLv = 12,
  /** The share of its experience, in percent, that a spent spirit stone gives on. */
  HeroStoneExp = 13,
  /** The share of its experience, in percent, that a sold spirit stone brings. */
  HeroStoneSellExp = 14,
  /** From this star on a hero has his second look. */
  HeroClassByStar = 15,
  /** Hours until another hero can be reborn. */
  HeroRebornCD = 16,
  /** What ends a day of that wait: two prices to choose from. */
  ClearHeroRebornCD = 17,
  /** What it costs to reset a hero. */
  HeroRebornCost = 18,
  /** The lowest quality that can be reborn. */
  HeroRebornStar = 19,
  /** What a resolved hero gives, by his star. */
  HeroResolveYh = 20,
  /** What it costs to wash a weapon's attributes. */
  WeaponWashCost = 21,
  /** What it costs besides, by how many attributes are kept. */
  WeaponWashCostByLock = 22,
  /** What a set of three materials gives in the maze. */
  MazeSJRewards = 23,
  /** Properties that each god in a team gives it. */
  ShenHaloAttr = 24,
  /** The properties of weapons, in the order in which they are shown. */
  WeaponAttr = 25,
  /** What it costs to reset a weapon. */
  WeaponReset = 27,
  /** From this star on a hero has a weapon of his own. */
  WeaponOpen = 28,
  /** What a fight in the abyss costs. */
  AbyssCostItem = 29,
  /** So many tickets for the abyss come back by themselves. */
  AbyssRecoveryMax = 30,
  /** Seconds until the next of them comes. */
  AbyssRecoveryCD = 31,
  /** What a ticket for the abyss costs. */
  AbyssCostDiamond = 32,
  /** Places at the altar. */
  AltarNum = 34,
  /** What each next place at the altar costs: stones, or diamonds instead. */
  AltarUnLockCost = 35,
  /** Diamonds that end the rest of a place at the altar. */
  AltarTimeCost = 36,
  /** Hours for which a place at the altar rests after a hero has left it. */
  AltarTime = 37,
  /** So much cheaper does each full hour make the end of that rest. */
  AltarHourDownCost = 38,
  /** Points of the day at which its boxes open. */
  TaskDayPg = 40,
  /** What these boxes hold. */
  TaskRewardForDay = 41,
  /** The point of the day as a thing that can be shown. */
  TaskPoint = 42,
  /** The heroes whom the library shows. */
  LibFilter = 43,
  /** Level and star with which the library shows the heroes of a quality. */
  LibFixedParam = 45,
  /** The rankings in the hall of the town. */
  MainCityShowRank = 46,
  /** Ways to get stronger that are shown after a lost fight. */
  DuelLostWays = 47,
  /** So many tens of draws can run by themselves. */
  MaxRecruitNum = 48,
  /** First and last pass whose board explains what happens at its end. */
  XiaoTipToolDialog = 49,
  /** From this pass on a won fight offers the next one at once. */
  NextOpenByPassId = 51,
  /** What idle time gives can be collected after so many seconds. */
  MLineHandupReward = 55,
  /** Turns of the daily wheel: the free ones, and all of a day. */
  Turntable = 56,
  /** So many players are found at the most in a search for friends. */
  FindFrdMaxNum = 58,
  /** Letters of a search for friends at the most. */
  FrdSeachMaxLenght = 59,
  /** The day of the server on which special offers begin. */
  TeHuiSysOpenDay = 62,
  /** Letters of a name at least. */
  NameMinLenght = 63,
  /** In so many last steps the player is warned of a stronger enemy, by how many steps a board has. */
  XiaoBattleShake = 64,
  /** He is warned below such a share of the enemy's strength, in ten-thousandths. */
  XiaoBattleScale = 65,
  /** The picture with a hint on the boards of some passes. */
  XiaoTipSP = 67,
  /** The pages that explain the board. */
  XiaoTip = 68,
  /** The pages that explain fights between players. */
  PvpTip = 69,
  /** Things that shine as precious ones. */
  PreciousTx = 70,
  /** After this pass advertisements give steps on the board. */
  XiaoADOpen = 71,
  /** So many steps an advertisement gives. */
  XiaoADAddStep = 72,
  /** So many advertisements give steps on one board. */
  XiaoADAddMaxStep = 73,
  /** So many advertisements give steps on one day. */
  XiaoADDayMaxStep = 74,
  /** How many lines are kept of the world's and the guild's chat and of the news. */
  ChatMsgMax = 75,
  /** Letters of a line of chat at the most. */
  ChatMaxStr = 76,
  /** The star at which heroes awake, and the highest that they reach then. */
  HeroAwakeStarQu = 77,
  /** The heroes whom each awakening asks for: their star, and how many. */
  HeroAwakeCondition = 78,
  /** Seconds between two lines of a player in the chat. */
  ChatSendWait = 79,
  /** After so many silent seconds the chat shows the time. */
  ChatTimeDis = 80,
  /** The level from which on a player can write to all. */
  ChatWorldNeedLv = 81,
  /** The hero of the sign-in from its second week on. */
  SevenDay7AfterHid = 82,
  /** So many advertisements can be watched on a day. */
  ADNum = 83,
  /** So many last steps are called out, by how many steps a board has. */
  XiaoStepTips = 84,
  /** So many helps in the pagoda are paid by advertisements on a day. */
  LLPagodaSkillADNum = 86,
  /** So many times a day diamonds speed the idle time up. */
  MLineDiaSpeed = 87,
  /** What each of these times costs. */
  MLineDiaSpeedCost = 88,
  /** So many times a day an advertisement speeds the idle time up. */
  MLineAdvSpeed = 89,
  /** What one speed-up gives: the output of so many seconds. */
  MLineSpeedTime = 90,
  /** From this pass on the game begins in the town. */
  MlineStepToMainCity = 91,
  /** The teams that can be edited side by side. */
  EmbattleEdit = 92,
  /** How much joy the chick can have. */
  chickJoy = 93,
  /** How often a day the chick plays. */
  chickPlayNum = 94,
  /** The kinds of boards to which tools can be taken. */
  openXWeapon = 95,
  /** Sounds of pieces that join, by how many they are. */
  xiaoMergeSound = 103,
  /** The guided moves of the first board. */
  lintData = 104,
  /** Spirit stones that a player can own. */
  stoneMaxNum = 105,
  /** Spirit stones that can be sold at once. */
  stoneSellMaxNum = 106,
  /** How fast the music plays. */
  musicSpeed = 107,
  /** From this pass on fights can be cut short. */
  quickPlayDuel = 108,
  /** What a task has the player say to all. */
  chatArrs = 109,
  /** The reward for a shortcut on the phone's first screen. */
  shortcutReward = 112,
  /** The reward for coming by a link of the platform. */
  deeplink = 113,
  /** The pages that explain the ruins. */
  ruinExplorersTip = 117,
  /** What helpers say as they come into some fights. */
  assistHeroText = 118,
  /** Below this level a hero can rise several levels at once. */
  heroLvUpMulLimit = 121,
  /** The guided moves of the first board of the second chapter. */
  lintData201 = 123,
  /** Seconds from one hint to the next after a lost fight. */
  duelLostTips = 136,
  /** The ground under heroes in fights between players, by their stars. */
  pvpDiImg = 137,
  /** Passes whose fights are always shown in full. */
  stopQuickDuel = 138,
}
