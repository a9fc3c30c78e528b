import { COMBO_RULES, ORGAN_RULES, take } from './organRules';
import type { ComboRule, OrganTurn } from './organRules';
import { deleteXHero } from './refill';
import { getOrganRow } from './tables';
import type { XControl } from './XControl';
import { isHeroId, MAX_QUALITY, XEventMsgType } from './XDefine';
import type { OrganEntry, ToolEffect, ToolEvent, ToolStageResult } from './XDefine';
import type { XHero } from './XHero';
import { isNormalFraise, isNormalGrid } from './XToolSearchGrid';

/** The highest id that an organ can have. */
const MAX_TOOL_ID = 900;
/** Organs that gather combo but never spend it. */
const CHARGE_ONLY = [217, 221, 222];

// ---------------------------------------------------------------- pieces and lists

/** A hero's piece id after a change of quality, which stays within its limits. An organ's id does not change. */
export function logicHeroId(heroId: number, change: number): number {
  if (!isHeroId(heroId)) return heroId;
  const quality = heroId % 100;
  return heroId - quality + Math.min(MAX_QUALITY, Math.max(1, quality + change));
}

/** The organs on normal cells, sorted by priority, then by cell id. Without `sorted`, by cell id alone. */
export function sortFraiseId(board: XControl, sorted = true): OrganEntry[] {
  const organs: OrganEntry[] = [];
  for (const { heroId, gridId } of board.heroMap.values()) {
    if (heroId > MAX_TOOL_ID || !isNormalGrid(board, gridId)) continue;
    const row = getOrganRow(heroId);
    if (row) insertOrgan(organs, [gridId, heroId, row.jf], sorted);
  }
  return organs;
}

/** Insertion sort: a board has few organs, but sorts them after every clearing. */
function insertOrgan(organs: OrganEntry[], organ: OrganEntry, sorted: boolean): void {
  let place = organs.length;
  for (; place > 0 && isBefore(organ, organs[place - 1], sorted); place--) organs[place] = organs[place - 1];
  organs[place] = organ;
}

function isBefore(a: OrganEntry, b: OrganEntry, sorted: boolean): boolean {
  return sorted && a[2] !== b[2] ? a[2] > b[2] : a[0] < b[0];
}

export function useComboBeFraise(toolId: number): boolean {
  return COMBO_RULES.has(toolId) || CHARGE_ONLY.includes(toolId);
}

/** Raises the combo. The active combo organs gather the same amount. */
export function updateComBo(board: XControl, count: number): void {
  if (count === 0) return;
  board.logicData.combo += count;
  for (const organ of board.heroMap.values()) {
    if (organ.IsMerge || !useComboBeFraise(organ.heroId) || !isNormalGrid(board, organ.gridId)) continue;
    if (organ.getActivate()) organ.updateCombo(count);
  }
}

/** Called at the end of a record: counts it for the organs that wait. */
export function _updateToolWaitNum(board: XControl): void {
  const gridIds = sortFraiseId(board).map(([gridId]) => gridId);
  if (gridIds.length === 0) return;
  for (const gridId of gridIds) {
    const organ = board.heroMap.get(gridId)!;
    organ.recordWaitNum();
    organ.updateLaunchWaitNum();
  }
  board.addEventData(XEventMsgType.updateToolWaitNum, gridIds);
}

// ---------------------------------------------------------------- stages

/** The combo stage: organs that have gathered enough combo spend it and act. */
export function runComboTool(board: XControl, organs: readonly OrganEntry[]): ToolStageResult {
  const result: ToolStageResult = { eventMap: [], delToolEventMap: [] };
  const taken: number[] = [];
  for (const [gridId, toolId] of organs) {
    const rule = COMBO_RULES.get(toolId);
    if (!rule || !isNormalFraise(board, gridId)) continue;
    const turn = startTurn(board, gridId, toolId, taken, []);
    if (payCombo(turn, rule)) runComboRule(turn, rule, result);
  }
  return result;
}

/** The organ stage, once per move. */
export function runFraiseDetail(
  board: XControl,
  organs: readonly OrganEntry[],
  taken: number[],
  preferredOut: readonly number[] = [],
): ToolStageResult {
  const result: ToolStageResult = { eventMap: [], delToolEventMap: [] };
  for (const [gridId, toolId] of organs) {
    if (!isNormalFraise(board, gridId) || !isReady(board.heroMap.get(gridId)!)) continue;
    taken.push(gridId);
    const rule = ORGAN_RULES.get(toolId);
    if (!rule) continue;
    const turn = startTurn(board, gridId, toolId, taken, preferredOut);
    addToolEvent(result.eventMap, gridId, toolId, rule.isExpend, false, rule.act(turn));
    if (rule.isExpend) expendUse(turn, result);
  }
  return result;
}

/** Appends a tool event unless it has no effect. */
function addToolEvent(
  list: ToolEvent[],
  toolGridId: number,
  toolId: number,
  isExpend: boolean,
  isExpendCombo: boolean,
  toolEffect: ToolEffect[] | null | undefined,
): void {
  if (toolEffect?.length) list.push({ toolGridId, toolId, isExpend, isExpendCombo, toolEffect });
}

function startTurn(
  board: XControl,
  gridId: number,
  toolId: number,
  taken: number[],
  preferredOut: readonly number[],
): OrganTurn {
  const organ = board.heroMap.get(gridId)!;
  const parameter = organ.getFraisePropertyData() ?? [];
  return { board, organ, gridId, toolId, parameter, taken, preferredOut };
}

/** Whether the organ may act now. An organ just freed from its stone skips one stage. */
function isReady(organ: XHero): boolean {
  if (organ.getActivate()) return organ.launchWaitNum <= 0;
  organ.setActivateState(true);
  return false;
}

/** Spends the organ's price in combo, even if it then finds no target. Returns false when it has too little. */
function payCombo({ organ, parameter }: OrganTurn, rule: ComboRule): boolean {
  const price = parameter[rule.priceAt];
  if (price > organ.combo) return false;
  organ.updateCombo(-price);
  return true;
}

/** Tells the screen that an organ has one use less. */
function expendFraiseUseNum(board: XControl, gridId: number): void {
  board.addEventData(XEventMsgType.updateComboToolLevel, [gridId, 1]);
}

function runComboRule(turn: OrganTurn, rule: ComboRule, result: ToolStageResult): void {
  const { board, gridId, toolId } = turn;
  if (!rule.find) {
    if (!expendUse(turn, result)) expendFraiseUseNum(board, gridId);
    return;
  }
  const targets = take(turn, rule.find(turn));
  if (targets.length === 0) return;
  addToolEvent(result.eventMap, gridId, toolId, true, true, rule.act(turn, targets));
  expendUse(turn, result);
}

/** Spends one use. Returns true when it was the last and the organ has left the board. */
function expendUse({ board, organ, gridId, toolId }: OrganTurn, result: ToolStageResult): boolean {
  if (!organ.updateFraiseUseNum()) return false;
  addToolEvent(result.delToolEventMap, gridId, toolId, false, false, deleteXHero(board, organ));
  return true;
}
