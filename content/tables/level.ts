import type { HeroLvRow } from '../../src/base/tables';
import { levelCost, roleCost, short } from '../../tools/economy/formulas';
import { level as plan } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { MAX_LEVEL } from './growth';

/*
 * The cost of hero levels. The cost of one level is the unit of the whole economy: the rewards of passes and of idle
 * time are multiples of it.
 */

/** Star values in tenths, and below it the highest hero level that each allows. */
const STARS = Object.keys(plan.top).map(Number);
export const LEVEL_OF_STAR = Object.values(plan.top);
const starFor = (level: number) => STARS[LEVEL_OF_STAR.findIndex((top) => top > level)] ?? 0;

function heroLevel(level: number): HeroLvRow {
  const cost = levelCost(level);
  const qhsCost = plan.qhs[level];
  // the level that eight heroes must have before any hero can rise further
  const needLv = level < MAX_LEVEL ? plan.gates[level] : undefined;
  return {
    heroLevel: level,
    ExpCost: cost,
    coinCost: short(cost * plan.coins),
    needStar: starFor(level),
    ...(qhsCost ? { qhsCost } : {}),
    ...(needLv ? { needLv } : {}),
  };
}

const ROLE_LEVELS = 80;

export default {
  HeroLv: range(1, MAX_LEVEL).map(heroLevel),
  Lord: range(1, ROLE_LEVELS).map((level) => ({ Role_level: level, RoleExpCost: roleCost(level) })),
} satisfies Content;
