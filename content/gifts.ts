import { Deed } from '../src/base/Deed';

/** Gifts of the table `pGift` by their id. */
export const GIFT = {
  level: { 20: 101, 25: 102, 30: 103, 40: 104, 50: 105 },
  pass: { 209: 201, 409: 202, 609: 203, 809: 204, 1009: 205 },
  star: { 40: 401, 50: 402 },
  sale: [501, 502, 503],
  privilege: [601, 602, 603, 604],
  /** While the chicken runs. */
  dice: [701, 702, 703],
  signIn: { 3: 801, 5: 802 },
} as const;

const targets = (deed: Deed, gifts: Record<number, number>, more: readonly number[] = []) =>
  Object.entries(gifts).map(([goal, gid]): [gid: number, target: readonly number[]] => [
    gid,
    [deed, Number(goal), ...more],
  ]);

/** What a player comes to when the server makes him an offer: targets as tasks have them. */
export const giftTargets: readonly (readonly [gid: number, target: readonly number[]])[] = [
  ...targets(Deed.playerLevel, GIFT.level),
  ...targets(Deed.pass, GIFT.pass, [0]),
  ...targets(Deed.stars, GIFT.star, [1]),
  ...targets(Deed.signIn, GIFT.signIn),
];

/** They come again each week. */
export const weeklyGifts: readonly number[] = [...GIFT.sale, ...GIFT.privilege];
