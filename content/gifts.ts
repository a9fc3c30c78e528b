import { Deed } from '../src/base/Deed';

/** The ids of gifts in the table `pGift`. */
export const GIFT = {
  level: { 20: 101, 25: 102, 30: 103, 40: 104, 50: 105 },
  /** Not after the last pass of a chapter, where the story goes on. */
  pass: { 303: 201, 503: 202, 703: 203, 903: 204, 1103: 205 },
  star: { 40: 401, 50: 402 },
  sale: [501, 502, 503],
  privilege: [601, 602, 603, 604],
  /** Offered during the activity `ChickenRun`. */
  dice: [701, 702, 703],
  signIn: { 3: 801, 5: 802 },
} as const;

const targets = (deed: Deed, gifts: Record<number, number>, more: readonly number[] = []) =>
  Object.entries(gifts).map(([goal, gid]): [gid: number, target: readonly number[]] => [
    gid,
    [deed, Number(goal), ...more],
  ]);

/** The goals at which the server offers a player a gift, in the format of tasks' targets. */
export const giftTargets: readonly (readonly [gid: number, target: readonly number[]])[] = [
  ...targets(Deed.playerLevel, GIFT.level),
  ...targets(Deed.pass, GIFT.pass, [0]),
  ...targets(Deed.stars, GIFT.star, [1]),
  ...targets(Deed.signIn, GIFT.signIn),
];

/** Gifts that are offered again each week. */
export const weeklyGifts: readonly number[] = [...GIFT.sale, ...GIFT.privilege];
