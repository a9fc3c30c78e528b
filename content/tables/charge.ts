import { pCardType } from '../../src/base/Define';
import type { Content } from '../content';
import { diamonds } from './item';

const HANG_UP = 4;
const CARD_TEXTS = 7109500;

/** Prices by their row: 106 are six yuan. */
export const PRICES = { yuan6: 106, yuan12: 112, yuan30: 130, yuan68: 168, yuan98: 198, yuan128: 228 };
const FIRST_PRICE = 100;

/** What is sold for money, in hundredths of a yuan. */
export default {
  Charge: [
    { chargeId: HANG_UP, amount: 3000, exchange: 100, CN: 0, vipExp: 300, channelChargeId: 'card_idle' },
    ...Object.values(PRICES).map((chargeId) => ({
      chargeId,
      amount: (chargeId - FIRST_PRICE) * 100,
      exchange: 100,
      CN: 0,
      vipExp: (chargeId - FIRST_PRICE) * 10,
      channelChargeId: `yuan_${chargeId - FIRST_PRICE}`,
    })),
  ],
  TeQuan: [
    {
      id: pCardType.HangUp,
      chargeId: HANG_UP,
      speedUpFree: 2,
      speedUpPay: 3,
      reward: [diamonds(300)],
      name: CARD_TEXTS,
      des: CARD_TEXTS + 1,
      icon: 'card_idle',
      rewardAll: 300,
      dayReward: [],
      dailyCollect: 0,
    },
  ],
} satisfies Content;
