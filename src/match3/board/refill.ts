import { callBackXHero } from './messages';
import type { XControl } from './XControl';
import { RandomType, ToolEventEffectType, XControlToViewMsg, type ToolEffect } from './XDefine';
import { XHero } from './XHero';

/** Removes the pieces of the cells and refills their columns; an empty list refills all columns. */
export function updateAllGridHero(board: XControl, cells: number[]): void {
  for (const gridId of cells) {
    const hero = board.heroMap.get(gridId);
    if (hero) recoverXHeroToPool(board, hero);
  }
  const columns = cells.length > 0 ? getUpdateRow(board, cells) : getAllRow(board);
  for (const column of columns) updateSingleGridHero(board, column);
}

export function getAllRow(board: XControl): number[] {
  return board.logicData.rowArray.map((_, column) => column);
}

/** The columns of the cells, ascending. */
function getUpdateRow(board: XControl, cells: number[]): number[] {
  const isHit: boolean[] = [];
  for (const gridId of cells) isHit[Math.floor(gridId / board.heightNum)] = true;
  return getAllRow(board).filter((column) => isHit[column]);
}

/** Takes a piece off the board. */
export function recoverXHeroToPool(board: XControl, hero: XHero): void {
  board.heroMap.delete(hero.gridId);
  board.logicData.xHeroPool.push(hero);
}

/** Takes a piece off the board and returns the effect that tells the screen. */
export function deleteXHero(board: XControl, hero: XHero): ToolEffect[] {
  recoverXHeroToPool(board, hero);
  return [{ gridId: hero.gridId, effectType: ToolEventEffectType.delete, effectArguments: null }];
}

/**
 * Lets the pieces of a column fall and fills it up, from the bottom cell to the top. All its cells move to
 * the end of the map's order.
 */
function updateSingleGridHero(board: XControl, column: number): void {
  const { heroMap } = board;
  const cells = board.logicData.rowArray[column];
  let above = cells.length;
  for (let i = cells.length - 1; i >= 0; i--) {
    const gridId = cells[i];
    let hero = heroMap.get(gridId);
    if (!hero) {
      above = findFalling(board, cells, Math.min(above, i));
      hero = above < 0 ? getXHeroForPool2(board, gridId) : heroMap.get(cells[above])!;
    }
    updateXHeroGridId(board, hero, gridId);
  }
}

/** Puts a piece on a cell, which becomes the last in the map's order. */
function updateXHeroGridId({ heroMap }: XControl, hero: XHero, gridId: number): void {
  if (hero.gridId < 0) heroMap.set(gridId, hero);
  else heroMap.move(hero.gridId, gridId);
  hero.gridId = gridId;
}

/** The nearest position above whose piece can fall, −1 when there is none. */
function findFalling(board: XControl, cells: number[], from: number): number {
  let above = from - 1;
  while (above >= 0 && !board.heroMap.get(cells[above])?.isMayDrop) above--;
  return above;
}

/** A piece from the pool, or a new one. */
export function getXHeroForPool(board: XControl): XHero {
  return board.logicData.xHeroPool.pop() ?? new XHero((message) => callBackXHero(board, message));
}

/** Makes the piece that falls into a column from above the board. */
function getXHeroForPool2(board: XControl, gridId: number): XHero {
  const hero = getXHeroForPool(board);
  hero.InitData({
    heroId: getDropHeroId(board, gridId),
    gridId: -1,
    lv: 0,
    toolAttr: [],
    xskill: 0,
    params: null,
    braveTowerTag: false,
  });
  return hero;
}

function getDropHeroId(board: XControl, gridId: number): number {
  const heroId = getDefDropHeroId(board, gridId) ?? drawDropHeroId(board);
  board.sendMsgToView(XControlToViewMsg.dropHeroId, heroId);
  return heroId;
}

/** The next piece id on the level's list for this column; undefined when the list is used up. */
function getDefDropHeroId(board: XControl, gridId: number): number | undefined {
  const families = board._dropData[Math.floor(gridId / board.heightNum)];
  if (!families?.length) return undefined;
  return board.upHeroId[families.shift()! - 1];
}

function drawDropHeroId(board: XControl): number {
  return board.upHeroId[board.getRandomSeed(RandomType.drop) % board.upHeroId.length];
}
