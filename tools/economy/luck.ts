import { goddessRules } from '../../content/tables/draws';
import { eggRules } from '../../content/tables/eggLeague';
import type { Asset } from '../../src/base/tables';
import { rows } from './visits';

/*
 * Games of chance that sell as many draws as somebody likes: what one brings on average, and what it costs in diamonds
 * once the first, cheap ones are gone.
 */

export interface Draw {
  name: string;
  /** With the share of a draw that each of them is. */
  prizes: readonly (readonly [asset: Asset, share: number])[];
  price: number;
}

const priceOf = (assets: readonly Asset[]): number => assets.reduce((sum, asset) => sum + asset.at(-1)!, 0);

const TURNTABLE_PRICES = 7;
function turntable(slots: readonly { reward: Asset[]; Weight: number }[]): Draw {
  const total = slots.reduce((sum, { Weight }) => sum + Weight, 0);
  const prices = rows('TurntableParm').find(({ config }) => config === TURNTABLE_PRICES)!.param as number[][];
  return {
    name: 'turntable',
    prizes: slots.flatMap(({ reward, Weight }) => reward.map((asset) => [asset, Weight / total] as const)),
    price: prices[1]![1]!,
  };
}

const EGG_PRICE = 10;
const eggs = (): Draw => ({
  name: 'egg league',
  prizes: rows('chikenAndEgg').map(({ reward }, at) => [reward[0]!, eggRules.weights[at]! / 100]),
  price: rows('ceConfig').find(({ id }) => id === EGG_PRICE)!.config as number,
});

const GODDESS = { costs: 1, deal: 2, score: 3, scoreReward: 4 };
/** Whoever is clever turns as many cards of a deal as make one cheapest. */
function goddess(): Draw {
  const config = <T>(row: number): T => rows('GoddessConfig').find(({ id }) => id === row)!.config as T;
  const cards = rows('Goddess');
  const costs = config<Asset[][]>(GODDESS.costs).map(priceOf);
  const deal = priceOf(config<Asset[]>(GODDESS.deal));
  const each = costs.map((_, at) => costs.slice(0, at + 1).reduce((a, b) => a + b, deal) / (at + 1));
  const share = goddessRules.scoreACard / config<number>(GODDESS.score);
  return {
    name: 'goddess',
    prizes: [
      ...cards.flatMap(({ reward }) => reward.map((asset) => [asset, 1 / cards.length] as const)),
      ...config<Asset[]>(GODDESS.scoreReward).map((asset) => [asset, share] as const),
    ],
    price: Math.min(...each),
  };
}

export const drawsForSale = (slots: Parameters<typeof turntable>[0]): Draw[] => [
  turntable(slots),
  eggs(),
  goddess(),
];
