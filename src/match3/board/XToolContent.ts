import { loseHeroToDuel } from './actions';
import { recoverXHeroToPool } from './refill';
import type { XControl } from './XControl';
import type { XHero } from './XHero';
import { isNormalHero } from './XToolSearchGrid';

/*
 * What a carried weapon can do to one cell. Each function answers whether it found something to act on.
 */

/** Turns the piece into one of the line-up's family at this position (from 1), of the same quality and level. */
export function contentChanelXheroToAssignUpHero(
  board: XControl,
  gridId: number,
  familyNumber: number,
): boolean {
  const hero = board.heroMap.get(gridId);
  const family = board.upFamilyId[familyNumber - 1];
  // A saved board may have a shorter line-up
  if (!hero || family === undefined) return false;
  return contentForceInitXhero(board, gridId, 1000 * family + hero.quality, hero.lv);
}

/** Makes the piece an organ with one use. */
export function contentChanelTool(board: XControl, gridId: number, toolId: number): boolean {
  return contentForceInitXhero(board, gridId, toolId, 1);
}

/** Gives the piece new data: no attributes, no saved counters and no tag. */
export function contentForceInitXhero(
  board: XControl,
  gridId: number,
  heroId: number,
  lv: number,
  xskill = 0,
): boolean {
  const hero = board.heroMap.get(gridId);
  hero?.InitData({
    heroId,
    gridId,
    lv,
    toolAttr: [],
    xskill,
    params: null,
    braveTowerTag: false,
  });
  return hero !== undefined;
}

/** Changes level and quality of a hero piece. Returns true even if the quality cannot change. */
export function contentUpdateHeroQualityLv(
  board: XControl,
  gridId: number,
  lvChange: number,
  qualityChange: number,
): boolean {
  const hero = board.heroMap.get(gridId);
  if (!hero?.isHero) return false;
  hero.lv += lvChange;
  hero.updateAddHeroId(qualityChange);
  return true;
}

export function contentUpdateXHeroToAssignQuality(board: XControl, gridId: number, quality: number): boolean {
  if (!isNormalHero(board, gridId)) return false;
  const hero = board.heroMap.get(gridId)!;
  hero.updateAddHeroId(quality - hero.quality);
  return true;
}

/** Sends the piece to battle. */
export function contentThrowXheroToDuel(board: XControl, gridId: number): boolean {
  if (!board.heroMap.has(gridId)) return false;
  loseHeroToDuel(board, gridId);
  return true;
}

/** Sends a copy of the hero piece to battle; the piece stays. */
export function contentCopyHeroToDuel(board: XControl, gridId: number): boolean {
  const hero = board.heroMap.get(gridId);
  if (!hero?.isHero) return false;
  board.loseCopyHeroToDuel(hero.heroId, 1, hero.lv);
  return true;
}

export function contentRemoveHero(board: XControl, gridId: number): boolean {
  const hero = board.heroMap.get(gridId);
  if (!hero) return false;
  recoverXHeroToPool(board, hero);
  return true;
}

/**
 * Shuffles the pieces of the cells by a fixed rule and sorts `gridIds` ascending. The two
 * halves swap places; with an odd count, the first, middle and last piece rotate among
 * themselves. Returns the new cell of each moved piece by its old cell.
 */
export function contentUpsetXHero(board: XControl, gridIds: number[]): Map<number, number> {
  gridIds.sort((a, b) => a - b);
  const moves = new Map<number, number>();
  const count = gridIds.length;
  if (count < 2) return moves;
  const half = Math.floor(count / 2);
  const isOdd = count % 2 === 1;
  for (let i = isOdd ? 1 : 0; i < half; i++) {
    const a = gridIds[i];
    const b = gridIds[half + i];
    if (contentSwitchAnimHero(board, a, b)) moves.set(a, b).set(b, a);
  }
  if (isOdd) {
    const [a, b, c] = [gridIds[0], gridIds[half], gridIds[count - 1]];
    if (contentSwitchAnimThreeHero(board, a, b, c)) moves.set(a, b).set(b, c).set(c, a);
  }
  return moves;
}

function putHero(board: XControl, hero: XHero, gridId: number): void {
  board.heroMap.set(gridId, hero);
  hero.gridId = gridId;
}

/** Swaps two pieces. */
export function contentSwitchAnimHero(board: XControl, a: number, b: number): boolean {
  const heroA = board.heroMap.get(a);
  const heroB = board.heroMap.get(b);
  if (!heroA || !heroB) return false;
  putHero(board, heroA, b);
  putHero(board, heroB, a);
  return true;
}

/** Moves the piece of a to b, that of b to c, and that of c to a. */
export function contentSwitchAnimThreeHero(board: XControl, a: number, b: number, c: number): boolean {
  const [heroA, heroB, heroC] = [board.heroMap.get(a), board.heroMap.get(b), board.heroMap.get(c)];
  if (!heroA || !heroB || !heroC) return false;
  putHero(board, heroA, b);
  putHero(board, heroB, c);
  putHero(board, heroC, a);
  return true;
}

/** Changes the cell's type. */
export function contentUpdateXGridType(board: XControl, gridId: number, change: number): boolean {
  const grid = board.gridMap.get(gridId);
  if (!grid) return false;
  grid.refreshGridType(change);
  return true;
}
