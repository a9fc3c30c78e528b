import { ASSET } from '../../../base/ASSET';
import { ConfigEnum } from '../../../base/ConfigEnum';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, HeroLvRow } from '../../../base/tables';
import { topLevel } from './topLevel';

/*
 * The cost of raising a hero's level. Each row of the table describes the step from its level to the next one.
 */

/** Number of heroes that must reach a level to open a gate. */
export const HEROES_OF_A_GATE = 8;
/** The most levels that one tap buys. */
export const LEVELS_AT_ONCE = 5;

export const levelRows = (): readonly HeroLvRow[] => RefData.getRefData(Ref.HeroLv) ?? [];
export const levelRow = (level: number): HeroLvRow | undefined => RefData.getRefDic(Ref.HeroLv)?.get(level);

export const stepCost = ({ ExpCost, coinCost, qhsCost }: HeroLvRow): Asset[] => [
  [ASSET.hexp, ExpCost],
  [ASSET.coin, coinCost],
  ...(typeof qhsCost === 'number' ? [[ASSET.qhs, qhsCost]] : []),
];

/** The costs of `times` steps, starting at a level; one list entry for each cost of each step. */
export const levelsCost = (level: number, times: number): Asset[] =>
  Array.from({ length: Math.max(times, 0) }, (_, step) => levelRow(level + step)).flatMap((row) =>
    row ? stepCost(row) : [],
  );

/** What it has cost to raise a hero from level 1 to this one. */
export const spentOnLevels = (level: number): Asset[] => levelsCost(1, level - 1);

/** Whether the step from this level to the next is a breakthrough. */
export const isBreakthrough = (level: number): boolean => Boolean(levelRow(level)?.qhsCost);

/** Whether the step from this level can be combined with others. */
export const risesWithOthers = (level: number): boolean =>
  !isBreakthrough(level) && level < (RefData.getParm(ConfigEnum.heroLvUpMulLimit) ?? 0);

/** The level that eight heroes must have before any hero can rise above `level`; 0 when there is no such condition. */
export const gateOf = (level: number): number =>
  levelRow(level)?.needLv ??
  levelRows().findLast(({ needLv, heroLevel }) => needLv && heroLevel <= level)?.needLv ??
  0;

/** The highest level that an open gate allows: that of the next gate, or the last of all. */
export const levelBehind = (gate: HeroLvRow): number =>
  (levelRows().find(({ needLv, heroLevel }) => needLv && heroLevel > gate.heroLevel) ?? levelRows().at(-1)!)
    .heroLevel;

/** Whether a hero has the stars to rise beyond a level. */
export const hasStarsFor = (level: number, star: number): boolean =>
  star >= (levelRow(level)?.needStar ?? Infinity) && level < topLevel(star);
