import { LOG, LogLevel } from '../../base/LOG';
import { recordEventComplete } from './moves';
import { updateAllGridHero } from './refill';
import { runFraiseComboDetail, runFraiseDetail, runBraveTowerData, runXSkillData } from './stages';
import type { XControl } from './XControl';
import { XEventMsgType, type MergeRecord } from './XDefine';
import type { XGrid } from './XGrid';
import { XMerge } from './XMerge';

/** The runs of one kind along one step. */
type RunList = number[][];

/** A kind that has three in a line: all its cells, the steps along which it has, and the runs found there. */
interface LinedKind {
  kind: number;
  cells: number[];
  steps: number[];
  runLists: RunList[];
}

/** The lines of a board: every run list in the order found, and the kinds in the order of their first. */
interface Lines {
  runLists: RunList[];
  kinds: LinedKind[];
}

/** Cells that merge; `stays` is the cell whose piece is upgraded, −1 when the cells only leave. */
interface MergeGroup {
  cells: number[];
  stays: number;
}

/**
 * Clears lines until the board holds none, then lets the stages act, again and again; ends the record.
 * The moved cells decide which pieces stay in the first pass of a swap.
 */
export function updateCleanUp(board: XControl, movedA?: number, movedB?: number): void {
  while (clearLines(board, movedA, movedB) || updateCleanUpBackLogic(board)) {
    movedA = undefined;
    movedB = undefined;
  }
  recordEventComplete(board);
}

/** The stages of a stable board. The first that acts has changed the board, so that it clears again. */
function updateCleanUpBackLogic(board: XControl): boolean {
  return (
    runFraiseComboDetail(board) || runFraiseDetail(board) || runXSkillData(board) || runBraveTowerData(board)
  );
}

/** One clearing pass; false when there was no line. */
function clearLines(board: XControl, movedA?: number, movedB?: number): boolean {
  showLogData(board);
  const lines = getCleanUpData(board);
  if (!lines) return false;
  const removed = setPreproccessMayRemoveData(lines.runLists);
  const groups = disposeMayRemoveHeroData2(lines.kinds, removed, movedA, movedB);
  updateMergeHero(board, groups);
  const cells = XMerge.getMapToArray(removed);
  updateAllGridHero(board, cells);
  board.addEventData(XEventMsgType.updateAllGridHero, cells);
  return true;
}

/** The cells of the board's lines, in the order found. */
export function getLineCells(board: XControl): number[] {
  const lines = getCleanUpData(board);
  return lines ? XMerge.getMapToArray(setPreproccessMayRemoveData(lines.runLists)) : [];
}

/** Pieces on stones form no lines. */
function isOpenToLines(grid: XGrid | undefined): boolean {
  return grid !== undefined && grid.gridType <= 0;
}

/** The cells of each kind of line piece; mode 1: every kind of quality 3 or more, whatever its count. */
export function getHeroClassifyToManage(board: XControl, mode = 0): Map<number, number[]> {
  const kinds = new Map<number, number[]>();
  for (const [gridId, { heroId }] of board.heroMap) {
    if (heroId < 1000 || !isOpenToLines(board.gridMap.get(gridId))) continue;
    const cells = kinds.get(heroId);
    if (cells) cells.push(gridId);
    else kinds.set(heroId, [gridId]);
  }
  for (const [kind, cells] of kinds) {
    const isKept = mode === 1 ? kind % 10 >= 3 : cells.length >= 3;
    if (!isKept) kinds.delete(kind);
    else if (mode !== 1) cells.sort((a, b) => a - b);
  }
  return kinds;
}

/** Nothing when the board holds no line. */
function getCleanUpData(board: XControl): Lines | null {
  const linedKinds = getLinedKinds(board);
  if (linedKinds.length === 0) return null;
  const lines: Lines = { runLists: [], kinds: [] };
  for (const step of board._ruleSpace) {
    for (const entry of linedKinds) {
      if (!entry.steps.includes(step)) continue;
      const runs = XMerge.getSameSpaceData(entry.cells, step, board.heightNum)!;
      if (entry.runLists.length === 0) lines.kinds.push(entry);
      entry.runLists.push(runs);
      lines.runLists.push(runs);
    }
  }
  for (const { runLists } of lines.kinds) logicMergeGridIdData(runLists);
  return lines;
}

/**
 * The kind of the line piece on each cell, `OPEN` where there is none and 0 where there can be none. One
 * such place after each column ends every line at the board's edge. Only used within `getLinedKinds`.
 */
const kindAt = new Int32Array(512);
const OPEN = -1;

/** Looks for lines at small cost, for most passes look no further than here. */
function getLinedKinds(board: XControl): LinedKind[] {
  const stride = board.heightNum + 1;
  const end = stride * board.widthNum;
  fillKinds(board, end + 2 * stride + 2);
  const lined: LinedKind[] = [];
  for (let at = 0; at < end; at++) {
    const kind = kindAt[at];
    if (kind <= 0) continue;
    for (const step of board._ruleSpace) {
      const reach = step === 1 ? 1 : step + 1;
      if (kindAt[at + reach] === kind && kindAt[at + 2 * reach] === kind) addStep(lined, kind, step);
    }
  }
  for (const { kind, cells } of lined) {
    for (let at = 0; at < end; at++) if (kindAt[at] === kind) cells.push(at - Math.floor(at / stride));
  }
  return lined.length > 1 ? sortByPiece(board, lined) : lined;
}

function addStep(lined: LinedKind[], kind: number, step: number): void {
  const known = lined.find((entry) => entry.kind === kind);
  if (!known) lined.push({ kind, cells: [], steps: [step], runLists: [] });
  else if (!known.steps.includes(step)) known.steps.push(step);
}

function fillKinds({ heroMap, gridMap, heightNum: side }: XControl, end: number): void {
  const getPlace = (gridId: number) => gridId + Math.floor(gridId / side);
  kindAt.fill(0, 0, end);
  for (const grid of gridMap.values()) if (isOpenToLines(grid)) kindAt[getPlace(grid.gridId)] = OPEN;
  for (const { heroId, gridId } of heroMap.values()) {
    const at = getPlace(gridId);
    if (heroId >= 1000 && kindAt[at] === OPEN) kindAt[at] = heroId;
  }
}

/** Puts the kinds in the order in which line pieces of them first appear on the board. */
function sortByPiece({ heroMap, heightNum: side }: XControl, lined: LinedKind[]): LinedKind[] {
  const sorted = new Set<LinedKind>();
  for (const gridId of heroMap.keys()) {
    const kind = kindAt[gridId + Math.floor(gridId / side)];
    const entry = lined.find((known) => known.kind === kind);
    if (entry) sorted.add(entry);
    if (sorted.size === lined.length) break;
  }
  return [...sorted];
}

/** Drops runs that the runs of another step cover. Kinds share no cells, so each is looked at alone. */
function logicMergeGridIdData(runLists: RunList[]): void {
  if (runLists.length < 2) return;
  for (const runs of runLists) {
    const covered = XMerge.mergeArrayData(runs);
    for (const others of runLists) {
      if (others === runs) continue;
      for (let i = others.length - 1; i >= 0; i--) {
        if (XMerge.hasAllDataToArray(covered, others[i])) others.splice(i, 1);
      }
    }
  }
}

/** Every cell of the lines, once, in the order found. */
function setPreproccessMayRemoveData(runLists: RunList[]): Map<number, number> {
  const removed = new Map<number, number>();
  for (const runs of runLists) for (const run of runs) XMerge.logicArrayToMap(removed, run);
  return removed;
}

/** Forms the merge groups and takes the pieces that stay out of the removal set. */
function disposeMayRemoveHeroData2(
  kinds: LinedKind[],
  removed: Map<number, number>,
  movedA?: number,
  movedB?: number,
): MergeGroup[] {
  const groups: MergeGroup[] = [];
  for (const { kind, runLists } of kinds) {
    for (const cells of XMerge.getLogicMergeGridId3(runLists)) {
      const middle = cells[(cells.length - 1) >> 1];
      const staying = movedA === undefined ? [middle] : cells.filter((id) => id === movedA || id === movedB);
      // the best quality cannot rise: it leaves with its group
      if (kind % 10 !== 5) for (const gridId of staying) removed.delete(gridId);
      groups.push({ cells, stays: staying.at(-1) ?? -1 });
    }
  }
  return groups;
}

function updateMergeHero(board: XControl, groups: MergeGroup[]): void {
  const merges: MergeRecord[] = [];
  for (const { cells, stays } of groups) {
    if (LOG.isOn(LogLevel.Info)) LOG.I('合成gridId:' + cells.join(','));
    if (stays < 0) continue;
    const hero = board.heroMap.get(stays)!;
    let lv = cells.length - 3;
    for (const gridId of cells) lv += board.heroMap.get(gridId)!.lv;
    hero.upHeroId(1, lv, cells.length);
    merges.push([stays, lv, cells, [hero.heroId, 0, cells.length - 2]]);
  }
  board.addEventData(XEventMsgType.mergeAnimData, merges);
  updateStoneOrLock(board, groups);
}

/** Hits the stones beside the groups and the locks in them, each once. */
function updateStoneOrLock(board: XControl, groups: MergeGroup[]): void {
  const locked = board.logicData.stoneLockArray;
  if (locked.length === 0) return;
  const cells = groups.flatMap((group) => group.cells);
  const stones: number[] = [];
  const locks: number[] = [];
  for (let i = locked.length - 1; i >= 0; i--) {
    const gridId = locked[i];
    const gridType = board.gridMap.get(gridId)?.gridType ?? 0;
    if (gridType === 0) locked.splice(i, 1);
    else if (gridType > 0 && updateStone(board, gridId, cells)) stones.push(gridId);
    else if (gridType < 0 && cells.includes(gridId)) locks.push(gridId);
  }
  if (stones.length + locks.length === 0) return;
  for (const gridId of stones) board.gridMap.get(gridId)!.refreshGridType(-1);
  for (const gridId of locks) board.gridMap.get(gridId)!.refreshGridType(1);
  board.addEventData(XEventMsgType.updateStoneLock, { updateStoneGridIds: stones, updateLockGridIds: locks });
}

/** Whether a stone has one of the cells beside, above or below it. */
function updateStone(board: XControl, stone: number, cells: number[]): boolean {
  const side = board.heightNum;
  return cells.some(
    (id) => XMerge.isSideData(1, stone, id, side) || XMerge.isSideData(side, stone, id, side),
  );
}

/** Writes the board to the log, row by row. */
export function showLogData(board: XControl): void {
  if (!LOG.isOn(LogLevel.Info)) return;
  LOG.I(`当前步数:${board.step}----heroId-----gridType-----lv------skillId------gridId-------------------`);
  for (let y = 0; y < board.heightNum; y++) {
    const row: string[] = [];
    for (let x = 0; x < board.heightNum; x++) row.push(describeCell(board, y + x * board.heightNum));
    LOG.I('>>>>', row.join('*, '));
  }
}

function describeCell(board: XControl, gridId: number): string {
  const hero = board.heroMap.get(gridId);
  if (!hero) return '-2    _-_-__' + gridId;
  return [hero.heroId, hero.gridType, hero.lv, hero.skillId, hero.gridId].join('_');
}
