import { ASSET } from '../../src/base/ASSET';
import type { Asset } from '../../src/base/tables';
import { FIRST_STARS } from '../../src/features/heroes/rules/heroStars';
import { legends } from '../cast';
import type { Content } from '../content';
import { BOX, box, diamonds, ITEM, shards, whetstones } from './items';

/** Percent by which each VIP level raises a prize. With `PAIRS`, two boxes come from level 5 on. */
const [MORE, PAIRS] = [5, 10];
/**
 * The chance of each prize in percent, its content, and how it grows. If there are several things, the player chooses
 * one.
 */
const PRIZES: [share: number, reward: Asset[], vipGain?: number][] = [
  [4, legends.map(({ family, quality }) => [ASSET.hero, family, 1, FIRST_STARS[quality]])],
  [2, legends.map(({ family }) => [ASSET.weapon, family, 1])],
  [16, [box(BOX.eightHoursOfCoins)], PAIRS],
  [16, [box(BOX.eightHoursOfExperience)], PAIRS],
  [15, [shards(10)], MORE],
  [15, [whetstones(20)], MORE],
  [13, [[ASSET.yh, 80]], MORE],
  [13, [[ASSET.petPiont, 40]], MORE],
  [6, [diamonds(200)], MORE],
];
const FEATHERS = (count: number): Asset => [ASSET.item, ITEM.feather, count];
const PRICE = 300;
const EVERYBODY: [number, number] = [0, 99];

export default {
  Orient: [
    {
      id: 1,
      VIP: 3,
      cost: [FEATHERS(1)],
      ten_cost: [FEATHERS(10)],
      cost2: [[ASSET.diamond, PRICE]],
      ten_cost2: [[ASSET.diamond, 10 * PRICE]],
      max_time: 200,
      pool: PRIZES.map((_, i) => i + 1),
      rate: PRIZES.map(([share]) => share),
    },
  ],
  OrientPool: PRIZES.map(([, reward, vipGain = 0], i) => ({
    id: i + 1,
    rewardId: i + 1,
    showID: i + 1,
    VIP: EVERYBODY,
    reward,
    vipGain,
  })),
} satisfies Content;
