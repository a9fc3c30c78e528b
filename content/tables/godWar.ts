import { ASSET } from '../../src/base/ASSET';
import type { Asset, GodWarRewardRow } from '../../src/base/tables';
import type { Content } from '../content';
import { coins, diamonds, TICKET } from './items';
import { FRAMES } from './look';

/*
 * The god war: a knockout tournament of the arena's best players. All other players can guess the winners, which is the
 * main way to earn the war's currency.
 */

/** For each rank at which a player is eliminated: diamonds, legend tickets and the war's currency. */
const RANKS: [rank: number, money: number, legends: number, points: number][] = [
  [1, 1000, 8, 600],
  [2, 800, 6, 500],
  [4, 600, 4, 400],
  [8, 400, 3, 300],
  [16, 300, 2, 200],
  [32, 200, 1, 150],
];
const LOCAL_SEATS = 16;
/** The price and the rewards of a guess. Later rounds pay more, because they have fewer fights. */
const guess = (rank: number, kind: ASSET): Omit<GodWarRewardRow, 'id' | 'rankReward'> => {
  const points = (amount: number): Asset => [kind, Math.round(amount * (rank < 4 ? 2 : 1))];
  return {
    guessNeedItem: diamonds(20),
    guessNeedCion: coins(50_000),
    guessReward: points(50),
    guessRewardMore: points(100),
    guessLoseReward: points(15),
    guessLoseRewardMore: points(40),
  };
};

const row = (kind: ASSET, [id, money, legends, points]: (typeof RANKS)[number]): GodWarRewardRow => ({
  id,
  rankReward: [
    diamonds(money),
    [ASSET.zhs, TICKET.legend, legends],
    [kind, points],
    ...(id === 1 ? [FRAMES.godWar] : []),
  ],
  ...guess(id, kind),
});

export default {
  GodWarReward: RANKS.filter(([rank]) => rank <= LOCAL_SEATS).map((rank) => row(ASSET.topWarCoin, rank)),
  GodWarCrossReward: RANKS.map((rank) => row(ASSET.topWarCrossCoin, rank)),
} satisfies Content;
