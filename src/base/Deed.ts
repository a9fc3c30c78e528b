import { LTE } from './LTE';

/**
 * What tasks require of players. The first deeds count how often something was done; their target is [deed, times].
 * The later ones require a state of the player; their target has the required measure in between, as noted at each.
 */
export const Deed = {
  /** Days on which the player logged in. */
  visit: LTE.T10,
  /** Login rewards that were claimed. */
  signIn: LTE.T20,
  /** Paid amount in yuan. */
  recharge: LTE.T30,
  spendDiamonds: LTE.T40,
  /** Boards played in the campaign, lost ones included. */
  fight: LTE.T50,
  win: LTE.T51,
  /** Heroes sent into battle by boards. */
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
  /** Boards played in the ruins. */
  ruins: LTE.T164,
  /** Daily task rewards that were claimed. */
  dailyTask: LTE.T170,
  turntable: LTE.T171,
  /** Cards turned over at the goddess. */
  goddess: LTE.T172,
  share: LTE.T1120,
  invite: LTE.T1121,
  sharePass: LTE.T1122,
  chat: LTE.T1161,

  /** Winning a pass of the campaign: [deed, pass, pass]. */
  pass: LTE.T1000,
  /** Winning a floor of the pagoda: [deed, pass]. */
  pagoda: LTE.T1010,
  playerLevel: LTE.T1020,
  /** Number of different heroes. */
  heroes: LTE.T1030,
  /** Heroes with at least a number of stars, given in tenths: [deed, star, heroes]. */
  stars: LTE.T1040,
  /** This and the next two: like `stars`, for heroes of one people. */
  orcs: LTE.T1031,
  humans: LTE.T1032,
  aliens: LTE.T1051,
  /** Heroes with at least a level: [deed, level, heroes]. */
  heroLevel: LTE.T1050,
  power: LTE.T1060,
} as const;
export type Deed = (typeof Deed)[keyof typeof Deed];
