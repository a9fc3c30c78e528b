import { ASSET } from '../src/base/ASSET';
import type { Asset } from '../src/base/tables';
import { legends } from './cast';
import { BOX, diamonds, ITEM, TICKET } from './tables/items';

/** Weights of one to six stars for a mission: for the daily missions, and for two kinds that players buy. */
export const missionStars = {
  daily: [26, 26, 22, 14, 9, 3],
  low: [30, 35, 25, 10, 0, 0],
  high: [0, 0, 20, 40, 28, 12],
};

const pieces = (amount: number): Asset[] => legends.map(({ family }) => [ASSET.hpic, family, amount]);

/** The possible rewards of a mission, by its number of stars; the mission brings one of them. */
export const missionPrizes: readonly (readonly Asset[])[] = [
  [diamonds(20), [ASSET.item, ITEM.whetstone, 6], [ASSET.item, ITEM.stoneShard, 3]],
  [
    [ASSET.box, BOX.twoHoursOfCoins, 1],
    [ASSET.box, BOX.twoHoursOfExperience, 1],
    [ASSET.item, ITEM.whetstone, 10],
  ],
  [diamonds(50), [ASSET.item, ITEM.stoneShard, 6], [ASSET.item, ITEM.hourGlass, 2]],
  [[ASSET.item, ITEM.stoneShard, 10], [ASSET.box, BOX.eightHoursOfCoins, 1], ...pieces(5)],
  [[ASSET.zhs, TICKET.normal, 1], [ASSET.box, BOX.eightHoursOfExperience, 1], ...pieces(9)],
  [[ASSET.zhs, TICKET.legend, 1], diamonds(200), ...pieces(15)],
];

/**
 * The chances that a mission requires a country or a kind of attack, and the number of suitable heroes that the player
 * must have for such a requirement.
 */
export const missionWishes = { country: 0.3, atkType: 0.25, heroes: 3 };
