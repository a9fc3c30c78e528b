import type { HeroLvRow } from '../../src/base/tables';
import { levelCost, roleCost, short } from '../../tools/economy/formulas';
import { level as plan } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { MAX_LEVEL } from './growth';

/*
 * What growing costs. One hero level is the measure of the whole economy: passes and idle time are paid in it.
 */

/** Stars count in tenths; each lets a hero rise to a level. */
const STARS = Object.keys(plan.top).map(Number);
export const LEVEL_OF_STAR = Object.values(plan.top);
const starFor = (level: number) => STARS[LEVEL_OF_STAR.findIndex((top) => top > level)] ?? 0;

function heroLevel(level: number): HeroLvRow {
  const cost = levelCost(level);
  const qhsCost = plan.qhs[level];
  // eight heroes together open the way beyond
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
