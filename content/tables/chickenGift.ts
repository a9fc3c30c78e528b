import { ASSET } from '../../src/base/ASSET';
import type { Asset } from '../../src/base/tables';
import type { Content } from '../content';
import {
  box,
  BOX,
  diamonds,
  legendTickets,
  normalTickets,
  shards,
  TICKET,
  ticket,
  whetstones,
} from './items';

/** For the server: the chance in per cent that a draw brings a gift as well. */
export const CHICKEN_CHANCE = 5;

/** The gifts, one set for each cycle. They are worth the same on average. */
const GIFTS: Asset[][] = [
  [
    diamonds(50),
    legendTickets(1),
    ticket(TICKET.worship, 2),
    whetstones(10),
    box(BOX.eightHoursOfCoins),
    box(BOX.eightHoursOfExperience),
  ],
  [
    diamonds(60),
    legendTickets(1),
    ticket(TICKET.blessing, 2),
    shards(5),
    box(BOX.heroPiece, 4),
    box(BOX.eightHoursOfExperience),
  ],
  [
    diamonds(40),
    legendTickets(1),
    normalTickets(2),
    box(BOX.weaponPiece, 5),
    [ASSET.petPiont, 20],
    box(BOX.eightHoursOfExperience),
  ],
];

export default {
  ChickenGift: GIFTS.map((show, at) => ({ id: at + 1, act: at + 1, show, item: [ASSET.egg, 1] })),
} satisfies Content;
