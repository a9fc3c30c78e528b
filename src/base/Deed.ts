import { LTE } from './LTE';

/**
 * What tasks ask of players, by its meaning. The first ones count how often something was done: their target is
 * [deed, times]. The others tell what the player has come to, with what it is measured by in between.
 */
export const Deed = {
  /** Days on which the player came. */
  visit: LTE.T10,
  /** Rewards for logging in that were taken. */
  signIn: LTE.T20,
  /** In yuan. */
  recharge: LTE.T30,
  spendDiamonds: LTE.T40,
  /** Boards of the campaign, also lost ones. */
  fight: LTE.T50,
  win: LTE.T51,
  /** Heroes that boards have sent into battle. */
  sendOut: LTE.T52,
  collectIdle: LTE.T53,
  speedUpIdle: LTE.T54,
  smashEggs: LTE.T55,
  raiseHero: LTE.T60,
  recruit: LTE.T100,
  recruitLegend: LTE.T101,
  pray: LTE.T110,
  worship: LTE.T111,
  raiseStar: LTE.T112,
  raisePet: LTE.T113,
  raiseWeapon: LTE.T114,
  raiseStone: LTE.T115,
  mergeEquipment: LTE.T116,
  buy: LTE.T120,
  arena: LTE.T150,
  dailyCopy: LTE.T151,
  maze: LTE.T152,
  peakArena: LTE.T153,
  abyss: LTE.T160,
  mission: LTE.T161,
  study: LTE.T162,
  guildWar: LTE.T163,
  /** Boards of the ruins. */
  ruins: LTE.T164,
  /** Rewards of daily tasks that were taken. */
  dailyTask: LTE.T170,
  turntable: LTE.T171,
  /** Cards of the goddess that were turned. */
  goddess: LTE.T172,
  share: LTE.T1120,
  invite: LTE.T1121,
  sharePass: LTE.T1122,
  chat: LTE.T1161,

  /** A pass of the campaign was won: [deed, pass, pass]. */
  pass: LTE.T1000,
  /** A floor of the pagoda was won: [deed, pass]. */
  pagoda: LTE.T1010,
  playerLevel: LTE.T1020,
  /** Different heroes. */
  heroes: LTE.T1030,
  /** Heroes with so many stars in tenths: [deed, star, heroes]. */
  stars: LTE.T1040,
  /** The same for one people. */
  orcs: LTE.T1031,
  humans: LTE.T1032,
  aliens: LTE.T1051,
  /** Heroes of a level: [deed, level, heroes]. */
  heroLevel: LTE.T1050,
  power: LTE.T1060,
} as const;
export type Deed = (typeof Deed)[keyof typeof Deed];
