import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { updateCleanUp } from './clearing';
import { recoverXHeroToPool, updateAllGridHero } from './refill';
import { refillAll } from './stages';
import { getWeaponRow } from './tables';
import type { XControl } from './XControl';
import { XEventMsgType, type RemoveToolAnswer } from './XDefine';
import * as XToolWeapon from './XToolWeapon';

/** Removes the pieces of the cells, refills their columns and tells the screen. */
function clearCells(board: XControl, cells: number[]): void {
  updateAllGridHero(board, cells);
  board.addEventData(XEventMsgType.updateAllGridHero, cells);
}

/** Applies the closing record, which ends a board: the strong pieces go to battle. In the merged arena they stay. */
export function runAyouLogic(board: XControl, minQuality: number): void {
  board.logicData.runAYou = true;
  if (board._rawData.duelType !== BattleStyle.arenaMerge) throwStrongHeroes(board, minQuality);
  updateCleanUp(board);
}

function throwStrongHeroes(board: XControl, minQuality: number): void {
  const cells = getHeroGradeToNum(board, minQuality);
  board.addEventData(XEventMsgType.ayouSelectAnim, cells);
  if (cells.length === 0) return;
  board.addEventData(XEventMsgType.dragHightHero, cells);
  throwOutHero(board, cells);
  clearCells(board, cells);
}

function throwOutHero(board: XControl, cells: readonly number[]): void {
  for (const gridId of cells) loseHeroToDuel(board, gridId);
}

/** Cells of the hero pieces on normal cells with at least this quality, or exactly this one if `atLeast` is false. */
function getHeroGradeToNum(board: XControl, quality = 3, atLeast = true): number[] {
  const cells: number[] = [];
  for (const [gridId, hero] of board.heroMap) {
    if (!hero.IsMerge || hero.gridType !== 0) continue;
    if (atLeast ? hero.quality >= quality : hero.quality === quality) cells.push(gridId);
  }
  return cells;
}

/** Sends the piece of a cell to battle, or `heroId` in its place, and takes it off the board. */
export function loseHeroToDuel(board: XControl, gridId: number, heroId = -1, skillId = 0, buffId = 0): void {
  const hero = board.heroMap.get(gridId);
  if (!hero) return;
  if (heroId < 0) board._addDuelHero(hero.heroId, 1, hero.lv, skillId, buffId);
  else board._addDuelHero(heroId, 1, 0, skillId, buffId);
  recoverXHeroToPool(board, hero);
}

export function checkInitiativeTool(
  board: XControl,
  heroGridId: number,
  toolGridId: number,
): RemoveToolAnswer | null {
  board.logicData.runFraiseState = false;
  const hero = board.heroMap.get(heroGridId);
  const tool = board.heroMap.get(toolGridId);
  // Only hero pieces can be dropped on organs: the last digit of an organ's id would pass for a quality
  if (!hero?.isHero || !tool) return null;
  const answer = tool.isEnableRemoveTool(hero.quality);
  return answer[0] && (answer[1] === 1 || answer[1] === 4 || answer[1] === 2) ? answer : null;
}

/** The player dropped a hero piece on an organ. */
export function initiativeRemoraAction(board: XControl, heroGridId: number, toolGridId: number): boolean {
  const answer = board.checkInitiativeTool(heroGridId, toolGridId);
  if (!answer) return false;
  const isUsedUp = board.heroMap.get(toolGridId)!.updateFraiseUseNum();
  if (answer[1] === 2) changeHeroQuality(board, heroGridId, toolGridId, answer[2]!, isUsedUp);
  else feedHero(board, heroGridId, toolGridId, isUsedUp);
  updateCleanUp(board);
  return true;
}

/** Removes the hero piece that was dropped on the organ, and the organ itself after its last use. */
function feedHero(board: XControl, heroGridId: number, toolGridId: number, isUsedUp: boolean): void {
  const cells = isUsedUp ? [heroGridId, toolGridId] : [heroGridId];
  updateAllGridHero(board, cells);
  if (!isUsedUp) board.addEventData(XEventMsgType.updateToolLevel, [toolGridId, 1]);
  board.addEventData(XEventMsgType.updateAllGridHero, cells);
}

function changeHeroQuality(
  board: XControl,
  heroGridId: number,
  toolGridId: number,
  change: number,
  isUsedUp: boolean,
): void {
  board.heroMap.get(heroGridId)!.updateAddHeroId(change);
  board.addEventData(XEventMsgType.updateHeroQuality, [heroGridId, toolGridId, change]);
  if (isUsedUp) clearCells(board, [toolGridId]);
  else board.addEventData(XEventMsgType.updateToolLevel, [toolGridId, 1]);
}

/** Applies a carried weapon that the player used. A shot without a target still costs its use. */
export function runWeaponTool(
  board: XControl,
  [gridId, weaponId, slot]: [gridId: number, weaponId: number, slot: number],
): boolean {
  if (!updateWeaponData(board, weaponId, slot)) return false;
  const row = getWeaponRow(weaponId);
  if (!row) return false;
  const { WeaponConditionType: condition, GridRoundTyep: area, WeaponContentType: contents } = row;
  const result = XToolWeapon.runWeapon(board, gridId, condition, area, contents);
  if (result.item.length === 0) return false;
  result.animId = row.behave_id;
  board.addEventData(XEventMsgType.runWeapon, result);
  refillAll(board);
  updateCleanUp(board);
  return true;
}

/** Spends one use of the weapon in the slot. */
function updateWeaponData(board: XControl, weaponId: number, index: number): boolean {
  const weapon = board._rawData.weaponSkillData[index];
  if (!weapon || weapon.skillId !== weaponId || weapon.num <= 0) return false;
  weapon.num--;
  board.addEventData(XEventMsgType.delWeapon, { skillId: weaponId, num: weapon.num, index });
  return true;
}
