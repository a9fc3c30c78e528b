import { ASSET } from '../../../base/ASSET';
import { ConfigEnum } from '../../../base/ConfigEnum';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, HeroLvRow } from '../../../base/tables';
import { topLevel } from './topLevel';

/*
 * What it takes to raise a hero. A row of the table is the step from its level to the next one.
 */

/** So many heroes open a gate together. */
export const HEROES_OF_A_GATE = 8;
/** So many levels rise by one tap. */
export const LEVELS_AT_ONCE = 5;

export const levelRows = (): readonly HeroLvRow[] => RefData.getRefData(Ref.HeroLv) ?? [];
export const levelRow = (level: number): HeroLvRow | undefined => RefData.getRefDic(Ref.HeroLv)?.get(level);

export const stepCost = ({ ExpCost, coinCost, qhsCost }: HeroLvRow): Asset[] => [
  [ASSET.hexp, ExpCost],
  [ASSET.coin, coinCost],
  ...(typeof qhsCost === 'number' ? [[ASSET.qhs, qhsCost]] : []),
];

/** What so many steps from a level on cost, one by one. */
export const levelsCost = (level: number, times: number): Asset[] =>
  Array.from({ length: Math.max(times, 0) }, (_, step) => levelRow(level + step)).flatMap((row) =>
    row ? stepCost(row) : [],
  );

/** What a hero of that level has taken. */
export const spentOnLevels = (level: number): Asset[] => levelsCost(1, level - 1);

/** The step beyond this level is a breakthrough. */
export const isBreakthrough = (level: number): boolean => Boolean(levelRow(level)?.qhsCost);

/** A step that can be one of several at once. */
export const risesWithOthers = (level: number): boolean =>
  !isBreakthrough(level) && level < (RefData.getParm(ConfigEnum.heroLvUpMulLimit) ?? 0);

/** The level that eight heroes must have before anybody rises beyond this one; 0 when nothing is asked. */
export const gateOf = (level: number): number =>
  levelRow(level)?.needLv ??
  levelRows().findLast(({ needLv, heroLevel }) => needLv && heroLevel <= level)?.needLv ??
  0;

/** How far heroes may rise behind an open gate: to the next one, or to the highest level. */
export const levelBehind = (gate: HeroLvRow): number =>
  (levelRows().find(({ needLv, heroLevel }) => needLv && heroLevel > gate.heroLevel) ?? levelRows().at(-1)!)
    .heroLevel;

/** Whether a hero has the stars to rise beyond a level. */
export const hasStarsFor = (level: number, star: number): boolean =>
  star >= (levelRow(level)?.needStar ?? Infinity) && level < topLevel(star);
