/** Ids of the rows in the parameter table. `ConfigParms` has the type of each value. */
export enum ConfigEnum {
  /** Price of a new name; a player's first change of name is free. */
  Rename = 1,
  /** Longest idle time that earns rewards, in seconds. */
  HandUpTimeMax = 2,
  /** Idle rewards; not read, as each pass has its own in `MLineMission`. */
  ZzHandUpOutput = 3,
  /** Hero places that every player has from the start. */
  InitMaxHeroCount = 4,
  /** Price of more hero places in diamonds, by the number of earlier purchases. */
  BuyMaxHeroCountCost = 5,
  /** Hero places that one purchase adds. */
  BuyMaxHeroCount = 6,
  /** Number of hero places from which on no more are sold. */
  MaxHeroCountCeil = 7,
  /** Highest star of each hero quality, in tenths. */
  HeroQua2StarCeil = 8,
  /** Highest hero level for each star. */
  HeroStar2LvCeil = 9,
  /** Price of a blessing for the fights in the pagoda. */
  llPagodaExpend = 10,
  /** Levels at which a hero stone gains something new. */
  HeroStoneUpLv = 12,
  /** Percentage of the experience spent on a hero stone's levels that remains when another stone consumes it. */
  HeroStoneExp = 13,
  /** Coins for selling a hero stone, in percent of its experience. */
  HeroStoneSellExp = 14,
  /** Star, in tenths, from which on a hero has his second look. */
  HeroClassByStar = 15,
  /** Hours from the rebirth of one hero to the next. */
  HeroRebornCD = 16,
  /** Price of each day of that wait that the player skips, in either of two currencies. */
  ClearHeroRebornCD = 17,
  /** Price of resetting a hero's level. */
  HeroRebornCost = 18,
  /** Lowest quality of heroes that can be reborn. */
  HeroRebornStar = 19,
  /** Essence for resolving a hero, by star. */
  HeroResolveYh = 20,
  /** Price of washing a weapon, which draws its random attributes again. */
  WeaponWashCost = 21,
  /** Additional price of a washing, by the number of attributes that are locked. */
  WeaponWashCostByLock = 22,
  /** What the player gets for a set of jade, map and shield from the maze. */
  MazeSJRewards = 23,
  /** Properties that each god in a team adds for the whole team. */
  ShenHaloAttr = 24,
  /** The common attributes of weapons, in the order in which screens show them. */
  WeaponAttr = 25,
  /** Price of resetting a weapon. */
  WeaponReset = 27,
  /** Star, in tenths, from which on legendary heroes can wear weapons. */
  WeaponOpen = 28,
  /** Tickets that a fight in the abyss costs. */
  AbyssCostItem = 29,
  /** Number of abyss tickets up to which new ones come by themselves. */
  AbyssRecoveryMax = 30,
  /** Seconds from one of these tickets to the next. */
  AbyssRecoveryCD = 31,
  /** Price of an abyss ticket. */
  AbyssCostDiamond = 32,
  /** Number of places for heroes at the altar. */
  AltarNum = 34,
  /** Price of each further altar place, in altar stones or in diamonds. */
  AltarUnLockCost = 35,
  /** Diamonds for using an altar place again at once after a hero has left it. */
  AltarTimeCost = 36,
  /** Hours for which an altar place stays closed after a hero has left it. */
  AltarTime = 37,
  /** Diamonds by which each full hour of that wait lowers `AltarTimeCost`. */
  AltarHourDownCost = 38,
  /** Points of the daily tasks that open each reward box. */
  TaskDayPg = 40,
  /** Content of these boxes. */
  TaskRewardForDay = 41,
  /** The item that stands for a point of the daily tasks. */
  TaskPoint = 42,
  /** Hero families that the library shows. */
  LibFilter = 43,
  /** Level and star at which the library shows heroes, by quality. */
  LibFixedParam = 45,
  /** Rankings in the town's hall. */
  MainCityShowRank = 46,
  /** Ways to get stronger that the player sees after a lost fight. */
  DuelLostWays = 47,
  /** Most rounds of ten draws that continuous recruitment makes. */
  MaxRecruitNum = 48,
  /** First and last pass whose boards end with a dialog that explains what happens next. */
  XiaoTipToolDialog = 49,
  /** Pass from which on the victory screen leads to the next fight instead of the map. */
  NextOpenByPassId = 51,
  /** Seconds of idle time before the player can collect rewards. */
  MLineHandupReward = 55,
  /** Turns of the daily wheel: the free ones, and all of a day. */
  Turntable = 56,
  /** Most players that a search for friends finds; not read. */
  FindFrdMaxNum = 58,
  /** Longest player name, by `nameLength`, and longest search for friends, in characters. */
  FrdSeachMaxLenght = 59,
  /** Day after the server's opening, from 1, on which special offers begin. */
  TeHuiSysOpenDay = 62,
  /** Shortest player name, by `nameLength`. */
  NameMinLenght = 63,
  /** Moves left from which on the board warns of a stronger enemy; five numbers, by the board's length. */
  XiaoBattleShake = 64,
  /** The board warns if the player's power is below this share of the enemy's, in ten-thousandths. */
  XiaoBattleScale = 65,
  /** Pictures with a hint on the boards of some passes. */
  XiaoTipSP = 67,
  /** Pages that explain the board. */
  XiaoTip = 68,
  /** Pages that explain fights between players. */
  PvpTip = 69,
  /** Items that are shown with a special glow. */
  PreciousTx = 70,
  /** Last pass whose board offers no additional moves for advertisements. */
  XiaoADOpen = 71,
  /** Additional moves for watching an advertisement. */
  XiaoADAddStep = 72,
  /** Most advertisements that bring additional moves on one board. */
  XiaoADAddMaxStep = 73,
  /** Most advertisements that bring additional moves on one day. */
  XiaoADDayMaxStep = 74,
  /** Number of messages kept in the world chat, in the guild chat and among the announcements. */
  ChatMsgMax = 75,
  /** Longest chat message, in characters. */
  ChatMaxStr = 76,
  /** Star at which heroes can awaken, and the highest star after that, in tenths. */
  HeroAwakeStarQu = 77,
  /** Heroes that the player must own for each awakening: their star and their number. */
  HeroAwakeCondition = 78,
  /** Seconds between two messages of a player in the world chat. */
  ChatSendWait = 79,
  /** Seconds between two chat messages from which on the time is shown between them. */
  ChatTimeDis = 80,
  /** Player level that the world chat requires. */
  ChatWorldNeedLv = 81,
  /** Hero whom players get for seven sign-ins, from the second week on. */
  SevenDay7AfterHid = 82,
  /** Most advertisements that a player can watch on one day. */
  ADNum = 83,
  /** Moves left from which on the board announces each one; five numbers, by the board's length. */
  XiaoStepTips = 84,
  /** Blessings for the pagoda that advertisements can pay for on one day. */
  LLPagodaSkillADNum = 86,
  /** Speed-ups of idle time that the player can buy with diamonds on one day. */
  MLineDiaSpeed = 87,
  /** Price of each of these speed-ups. */
  MLineDiaSpeedCost = 88,
  /** Speed-ups of idle time for advertisements on one day. */
  MLineAdvSpeed = 89,
  /** What one speed-up gives: idle rewards of each kind, for this many seconds. */
  MLineSpeedTime = 90,
  /** Pass after which the game begins in the town. */
  MlineStepToMainCity = 91,
  /** Teams that the player can edit at any time, without a fight. */
  EmbattleEdit = 92,
  /** Highest joy of the chick; not read, see `Ref.ChickPlay`. */
  chickJoy = 93,
  /** Number of times that the chick plays on one day; not read. */
  chickPlayNum = 94,
  /** Battle styles in which players can take weapons onto the board. */
  openXWeapon = 95,
  /** Sounds of a merge, by the quality of the new piece: 2 to 5. */
  xiaoMergeSound = 103,
  /** The moves of the tutorial on the first board. */
  lintData = 104,
  /** Most hero stones that a player can own. */
  stoneMaxNum = 105,
  /** Most hero stones that can be sold at once. */
  stoneSellMaxNum = 106,
  /** Speed of the music; not read. */
  musicSpeed = 107,
  /** Pass after which players can shorten fights of the campaign and the abyss. */
  quickPlayDuel = 108,
  /** Messages that a task suggests for the world chat. */
  chatArrs = 109,
  /** Reward for adding the game to the phone's home screen. */
  shortcutReward = 112,
  /** Reward for continuing the game in the platform's app. */
  deeplink = 113,
  /** Pages that explain the ruins. */
  ruinExplorersTip = 117,
  /** What assist heroes say when they join certain fights. */
  assistHeroText = 118,
  /** Below this level, a hero can gain several levels at once. */
  heroLvUpMulLimit = 121,
  /** The moves of the tutorial on the first board of the second chapter. */
  lintData201 = 123,
  /** Seconds from one tip to the next after a lost fight. */
  duelLostTips = 136,
  /** Pictures of the pedestals in fights between players, by the heroes' stars. */
  pvpDiImg = 137,
  /** Passes whose fights are always shown in full. */
  stopQuickDuel = 138,
}
