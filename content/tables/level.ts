import type { HeroLvRow, HeroStarRow } from '../../src/base/tables';
import { PKey } from '../../src/base/PKey';
import { type Content, range } from '../content';
import { MAX_LEVEL } from './growth';

/*
 * What growing costs. One hero level is the measure of the whole economy: passes and idle time are paid in it.
 */

/** Hero experience and coins for the step from this level to the next. */
export const heroLevelCost = (level: number) => 40 + 12 * level + Math.round(level * level * 1.6);

const BREAKTHROUGHS = 20;
const FIRST_GATE = 60;
/** Stars count in tenths; each lets a hero rise to a level. */
const STARS = [10, 20, 30, 40, 45, 50, 60, 70, 80, 90, 100];
export const LEVEL_OF_STAR = [40, 50, 60, 70, 75, 80, 85, 90, 95, 100, 100];
const starFor = (level: number) => STARS[LEVEL_OF_STAR.findIndex((top) => top > level)] ?? 0;

function heroLevel(level: number): HeroLvRow {
  const cost = heroLevelCost(level);
  const isBreakthrough = level % BREAKTHROUGHS === 0;
  return {
    heroLevel: level,
    ExpCost: cost,
    coinCost: cost,
    needStar: starFor(level),
    ...(isBreakthrough ? { qhsCost: level * 2 } : {}),
    // eight heroes together open the way beyond
    ...(isBreakthrough && level >= FIRST_GATE && level < MAX_LEVEL
      ? { needLv: level, needLvAtt: [[PKey.maxHp, level * 40] as [PKey, number], [PKey.damage, level * 4]] }
      : {}),
  };
}

type Need = [who: number, star: number];
const self = (star: number): Need => [1, star];
const countryman = (star: number): Need => [2, star];
const anybody = (star: number): Need => [3, star];

/** What a hero needs for the next star: itself and others. Gods and devils have few countrymen: anybody will do. */
const star = (heroStar: number, own: number, others: number[]): HeroStarRow => ({
  heroStar,
  needHero: [self(own), ...others.map(countryman)],
  needHero2: [self(own), ...others.map(anybody)],
});

const ROLE_LEVELS = 60;
const PASSES_A_ROLE_LEVEL = 2.4;
/** Experience of the player for the first win at a step of the campaign. */
export const passExp = (step: number) => 100 + step * 10;
const roleLevelCost = (level: number) =>
  Math.round(PASSES_A_ROLE_LEVEL * passExp(PASSES_A_ROLE_LEVEL * (level - 1)));
/** The player's level that the passes before a step lead to. */
export const roleLevelAt = (step: number) => 1 + Math.floor(step / PASSES_A_ROLE_LEVEL);

export default {
  HeroLv: range(1, MAX_LEVEL).map(heroLevel),
  HeroStar: [
    star(10, 10, [10]),
    star(20, 20, [20]),
    star(30, 30, [30]),
    star(40, 30, [30, 30]),
    star(45, 40, [40]),
    ...range(5, 9).map((stars) => star(stars * 10, 50, [50])),
  ],
  Lord: range(1, ROLE_LEVELS).map((level) => ({ Role_level: level, RoleExpCost: roleLevelCost(level) })),
} satisfies Content;
