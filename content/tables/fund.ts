import { FundType } from '../../src/base/Define';
import { ASSET } from '../../src/base/ASSET';
import type { PassId } from '../../src/base/tables';
import { campaign } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { PRICES } from './charge';
import { diamonds } from './items';

/*
 * Funds: the player pays once and collects the rewards step by step. All rewards together are worth eight times the
 * price.
 */

/** The step at which each fund is first offered (`buyIt`). It comes late, so that many rewards are already waiting. */
const OFFERED = { level: 50, pass: 1008, floor: 8 };

/** Diamonds by the player's level, 2400 in all. */
const GROWTH: readonly (readonly [level: number, amount: number])[] = [
  [10, 100],
  [15, 100],
  [20, 150],
  [25, 150],
  [30, 200],
  [35, 200],
  [40, 250],
  [45, 250],
  [50, 300],
  [55, 350],
  [60, 350],
];

/**
 * Breakthrough stones, for two passes of each chapter from the fifth on. The last pass isn't one of them: a fund is offered
 * when a step is reached, and there the story goes on.
 */
const STONES = range(5, campaign.chapters).flatMap((chapter) =>
  [5, 8].map((place): [PassId, number] => [chapter * 100 + place, 6000 * chapter]),
);

const FLOORS = range(1, 10);

export default {
  Fund: [
    { id: FundType.Grow, chargeId: PRICES.yuan30 },
    { id: FundType.Tower, chargeId: PRICES.yuan30 },
    { id: FundType.Beast, chargeId: PRICES.yuan30 },
    { id: FundType.Stone, chargeId: PRICES.yuan30 },
  ],
  GrowFund: GROWTH.map(([roleLevel, amount], at) => ({
    id: at + 1,
    roleLevel,
    reward: [diamonds(amount)],
    buyIt: Number(roleLevel === OFFERED.level),
  })),
  StrongFund: STONES.map(([tower, amount], at) => ({
    id: at + 1,
    tower,
    reward: [[ASSET.qhs, amount]],
    buyIt: Number(tower === OFFERED.pass),
  })),
  TowerFund: FLOORS.map((n) => ({
    id: n,
    tower: n * 10,
    reward: [diamonds(240)],
    buyIt: Number(n === OFFERED.floor),
  })),
  ArchipelagoFund: FLOORS.map((n) => ({
    id: n,
    Archipelago: n * 5,
    reward: [diamonds(240)],
    buyIt: Number(n === OFFERED.floor),
  })),
} satisfies Content;
