import { ASSET } from '../../src/base/ASSET';
import type { Content } from '../content';
import { BOX, diamonds, ITEM, TICKET } from './items';

/** For the server: the chance in per cent that a draw brings a gift as well. */
export const CHICKEN_CHANCE = 5;

export default {
  ChickenGift: [
    {
      id: 1,
      act: 1,
      show: [
        diamonds(50),
        [ASSET.zhs, TICKET.legend, 1],
        [ASSET.zhs, TICKET.worship, 2],
        [ASSET.item, ITEM.whetstone, 10],
        [ASSET.box, BOX.eightHoursOfCoins, 1],
        [ASSET.box, BOX.eightHoursOfExperience, 1],
      ],
      item: [ASSET.egg, 1],
    },
  ],
} satisfies Content;
