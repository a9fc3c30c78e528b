import { LOG, LogLevel } from '../../base/LOG';
import { loseHeroToDuel } from './actions';
import { deleteXHero } from './refill';
import type { XControl } from './XControl';
import { RandomType, ToolEventEffectType } from './XDefine';
import type { ToolEffect } from './XDefine';
import type { XHero } from './XHero';
import {
  contentCopyHeroToDuel,
  contentForceInitXhero,
  contentSwitchAnimHero,
  contentUpsetXHero,
} from './XToolContent';
import { isNormalGrid, isNormalHero } from './XToolSearchGrid';

/*
 * What an organ does to cells. Every function changes the board and tells the screen what changed.
 */

const {
  addDuelHero,
  copyHeroAddDuelHero,
  updateHero,
  switchHero,
  grey: darkened,
  reset,
  sendDuelSkill,
  replaceHero,
  updateGridType,
} = ToolEventEffectType;

type HeroChange = readonly [lv: number, quality: number];

/** Runs `update` on each hero piece of the cells. Returns an effect for each piece whose `update` returned a change. */
function updateHeroes(
  board: XControl,
  gridIds: readonly number[],
  update: (hero: XHero) => HeroChange | null,
): ToolEffect[] {
  const effects: ToolEffect[] = [];
  for (const gridId of gridIds) {
    const hero = board.heroMap.get(gridId);
    const change = hero?.isHero ? update(hero) : null;
    if (change) effects.push({ gridId, effectType: updateHero, effectArguments: change });
  }
  return effects;
}

/** Changes level and quality; parameter is [level change, quality change]. Unchanged pieces get no effect. */
export function getFraiseLogic_201(
  board: XControl,
  gridIds: readonly number[],
  [lvChange, qualityChange]: readonly number[],
): ToolEffect[] {
  return updateHeroes(board, gridIds, (hero) => {
    const hasMoved = hero.updateAddHeroId(qualityChange);
    hero.lv = Math.max(0, hero.lv + lvChange);
    return hasMoved || lvChange !== 0 ? [lvChange, qualityChange] : null;
  });
}

/** Raises the quality by parameter[1], or lowers it when the random number drawn for the piece is odd. */
export function getFraiseLogic_421(
  board: XControl,
  gridIds: readonly number[],
  parameter: readonly number[],
): ToolEffect[] {
  return updateHeroes(board, gridIds, (hero) => {
    const isOdd = board.getRandomSeed(RandomType.tool) % 2 === 1;
    return moveQuality(hero, isOdd ? -parameter[1] : parameter[1]);
  });
}

/** Lowers the quality by one; the lowest stays. */
export function getFraiseLogic_417(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  return updateHeroes(board, gridIds, (hero) => moveQuality(hero, -1));
}

/** Hero pieces of quality parameter[0] on normal cells get quality parameter[1]. */
export function specifiesGradeUpToTGrade(
  board: XControl,
  gridIds: readonly number[],
  [quality, newQuality]: readonly number[],
): ToolEffect[] {
  const normal = gridIds.filter((gridId) => isNormalHero(board, gridId));
  return updateHeroes(board, normal, (hero) =>
    hero.quality === quality ? moveQuality(hero, newQuality - quality) : null,
  );
}

function moveQuality(hero: XHero, change: number): HeroChange {
  hero.updateAddHeroId(change);
  return [0, change];
}

/** Removes the piece; null when there is none. */
function getFraiseLogic_101(board: XControl, gridId: number): ToolEffect[] | null {
  const hero = board.heroMap.get(gridId);
  return hero ? deleteXHero(board, hero) : null;
}

export function removeHeroInGridId(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  const effects: ToolEffect[] = [];
  for (const gridId of gridIds) effects.push(...(getFraiseLogic_101(board, gridId) ?? []));
  return effects;
}

/** Removes the pieces that stand on normal cells. */
export function getFraiseLogic_102(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  const effects = removeHeroInGridId(
    board,
    gridIds.filter((gridId) => isNormalGrid(board, gridId)),
  );
  if (LOG.isOn(LogLevel.Log)) for (const { gridId } of effects) LOG.L('机关回收：' + gridId);
  return effects;
}

/** Darkens the pieces: they can still form lines, but hints leave them out. */
export function setHeroInGridBlack(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  const effects: ToolEffect[] = [];
  for (const gridId of gridIds) {
    const hero = board.heroMap.get(gridId);
    if (!hero) continue;
    hero.setBlackFilte(true);
    effects.push({ gridId, effectType: darkened, effectArguments: null });
  }
  return effects;
}

/** Sends the piece to battle. */
export function getFraiseLogic_106(
  board: XControl,
  gridId: number,
  buffId?: number,
  skillId?: number,
): ToolEffect[] {
  const hero = board.heroMap.get(gridId);
  if (!hero) return [];
  // Organ 208 contains a hero, who goes to battle in its place
  const hiddenHeroId = hero.heroId === 208 && hero.toolAttr?.length ? hero.toolAttr[1] : -1;
  const heroId = hiddenHeroId < 0 ? hero.heroId : hiddenHeroId;
  loseHeroToDuel(board, gridId, hiddenHeroId, skillId, buffId);
  return [
    {
      gridId,
      effectType: addDuelHero,
      effectArguments: [heroId, skillId, buffId],
    },
  ];
}

/** Sends every piece of the cells to battle. */
export function weaponSkillAttribute1(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  return gridIds.flatMap((gridId) => getFraiseLogic_106(board, gridId));
}

/** Sends copies of the hero pieces to battle. */
export function sendCopyHeroArrayToDueView(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  return gridIds.map((gridId) => {
    contentCopyHeroToDuel(board, gridId);
    return {
      gridId,
      effectType: copyHeroAddDuelHero,
      effectArguments: [gridId, undefined, undefined, 0],
    };
  });
}

/** Shuffles the pieces of the cells. */
export function upsetGridHeroView(board: XControl, gridIds: readonly number[]): ToolEffect[] {
  const moves = contentUpsetXHero(board, [...gridIds]);
  return [{ gridId: -1, effectType: reset, effectArguments: moves }];
}

/** Swaps the organ and the piece. `grey` marks a piece that is darkened at the same time. */
export function autoHeroView(
  board: XControl,
  toolGridId: number,
  targetGridId: number,
  grey: boolean,
): ToolEffect[] {
  const target = board.heroMap.get(targetGridId);
  if (target) target.grey = grey;
  contentSwitchAnimHero(board, toolGridId, targetGridId);
  return [
    {
      gridId: targetGridId,
      effectType: switchHero,
      effectArguments: [toolGridId, targetGridId, grey],
    },
  ];
}

/** Replaces the piece by another one, which keeps only its brave-tower tag. */
export function updateFraiseId(board: XControl, gridId: number, heroId: number, lv: number): ToolEffect[] {
  const hero = board.heroMap.get(gridId);
  if (!hero) return [];
  const { braveTowerTag } = hero;
  contentForceInitXhero(board, gridId, heroId, lv);
  hero.braveTowerTag = braveTowerTag;
  return [{ gridId, effectType: replaceHero, effectArguments: [lv, heroId] }];
}

/** Takes parameter[1] hits off every stone. */
export function getFraiseLogic_303(
  board: XControl,
  gridIds: readonly number[],
  toolGridId: number,
  parameter: readonly number[],
): ToolEffect[] {
  const change = -parameter[1];
  return gridIds.map((gridId) => {
    board.gridMap.get(gridId)?.refreshGridType(change);
    return {
      gridId,
      effectType: updateGridType,
      effectArguments: [toolGridId, gridId, change],
    };
  });
}

/** Sends a skill to the battle. */
export function getFraiseLogic_302(gridId: number, skillId: number): ToolEffect[] {
  return [{ gridId, effectType: sendDuelSkill, effectArguments: [skillId, undefined] }];
}
