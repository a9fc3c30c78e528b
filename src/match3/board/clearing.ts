import { LOG, LogLevel } from '../../base/LOG';
import { recordEventComplete } from './moves';
import { updateAllGridHero } from './refill';
import { runFraiseComboDetail, runFraiseDetail, runBraveTowerData, runXSkillData } from './stages';
import type { XControl } from './XControl';
import { MAX_QUALITY, XEventMsgType, type MergeRecord } from './XDefine';
import type { XGrid } from './XGrid';
import { XMerge } from './XMerge';

/** The runs of one piece id along one direction. A run is three or more equal pieces in a line. */
interface Line {
  kind: number;
  runs: number[][];
}

/** Cells that merge, and those of them whose pieces stay. */
interface MergeGroup {
  cells: number[];
  staying: number[];
}

/**
 * Clears lines until none is left, then lets the stages act, and repeats both until nothing changes; then
 * ends the record. After a swap, the moved cells decide which pieces stay in the first pass.
 */
export function updateCleanUp(board: XControl, movedA?: number, movedB?: number): void {
  while (clearLines(board, movedA, movedB) || updateCleanUpBackLogic(board)) {
    movedA = undefined;
    movedB = undefined;
  }
  recordEventComplete(board);
}

/** Runs the stages of a board without lines. Stops at the first one that acts, because it may have formed new lines. */
function updateCleanUpBackLogic(board: XControl): boolean {
  return (
    runFraiseComboDetail(board) || runFraiseDetail(board) || runXSkillData(board) || runBraveTowerData(board)
  );
}

/** One clearing pass; false when there was no line. */
function clearLines(board: XControl, movedA?: number, movedB?: number): boolean {
  showLogData(board);
  const lines = getCleanUpData(board);
  if (lines.length === 0) return false;
  const removed = setPreproccessMayRemoveData(lines);
  const groups = disposeMayRemoveHeroData2(lines, removed, movedA, movedB);
  updateMergeHero(board, groups);
  const cells = [...removed];
  updateAllGridHero(board, cells);
  board.addEventData(XEventMsgType.updateAllGridHero, cells);
  return true;
}

/** The cells of the board's lines, in the order found. */
export function getLineCells(board: XControl): number[] {
  return [...setPreproccessMayRemoveData(getCleanUpData(board))];
}

/** Whether a piece on the cell can be part of a line. A piece in a stone cannot. */
function isOpenToLines(grid: XGrid | undefined): boolean {
  return grid !== undefined && grid.gridType <= 0;
}

/**
 * The cells of the hero pieces by piece id. Mode 0: ids with three or more pieces; mode 1: ids of quality 3 or more.
 */
export function getHeroClassifyToManage(board: XControl, mode = 0): Map<number, number[]> {
  const kinds = new Map<number, number[]>();
  for (const [gridId, { heroId, IsMerge }] of board.heroMap) {
    if (!IsMerge || !isOpenToLines(board.gridMap.get(gridId))) continue;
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

/**
 * The hero piece id on each place of the board, 0 where there is none. Each column has an extra place at its end,
 * and an empty column stands before the first and after the last: so every run ends at the board's edge.
 */
const kindAt = new Int32Array(512);

/** The board's lines, sorted by direction, then by the first piece of their kind in the piece map. */
function getCleanUpData(board: XControl): Line[] {
  const side = board.heightNum;
  const end = readKinds(board);
  const down: Line[] = [];
  const rightUp: Line[] = [];
  const right: Line[] = [];
  const rightDown: Line[] = [];
  for (let place = side + 2; place < end; place++) {
    const kind = kindAt[place];
    if (kind === 0) continue;
    if (startsRun(kind, place, 1)) addRun(down, place, 1, side);
    if (startsRun(kind, place, side)) addRun(rightUp, place, side, side);
    if (startsRun(kind, place, side + 1)) addRun(right, place, side + 1, side);
    if (startsRun(kind, place, side + 2)) addRun(rightDown, place, side + 2, side);
  }
  const lines: Line[] = [];
  for (const parallel of [down, rightUp, right, rightDown]) {
    if (parallel.length > 1) sortByPiece(board, parallel);
    for (const line of parallel) lines.push(line);
  }
  if (lines.length > 1) logicMergeGridIdData(lines);
  return lines;
}

/** Fills `kindAt`; returns the place after the last cell. */
function readKinds({ gridMap, heroMap, heightNum: side, widthNum }: XControl): number {
  kindAt.fill(0);
  let place = side + 2;
  for (let gridId = 0; gridId < side * widthNum; place++) {
    for (const end = gridId + side; gridId < end; gridId++, place++) {
      const hero = heroMap.get(gridId);
      if (hero?.IsMerge && isOpenToLines(gridMap.get(gridId))) kindAt[place] = hero.heroId;
    }
  }
  return place;
}

/** Whether a run of three or more starts at the place and goes on every `reach` places. */
function startsRun(kind: number, place: number, reach: number): boolean {
  return (
    kindAt[place + reach] === kind && kindAt[place + 2 * reach] === kind && kindAt[place - reach] !== kind
  );
}

function addRun(lines: Line[], start: number, reach: number, side: number): void {
  const kind = kindAt[start];
  const run: number[] = [];
  for (let place = start; kindAt[place] === kind; place += reach) {
    run.push(place - Math.floor(place / (side + 1)) - side - 1);
  }
  const line = lines.find((known) => known.kind === kind);
  if (line) line.runs.push(run);
  else lines.push({ kind, runs: [run] });
}

function sortByPiece({ heroMap, heightNum: side }: XControl, lines: Line[]): void {
  const kinds = heroMap.keys().map((gridId) => kindAt[gridId + Math.floor(gridId / side) + side + 2]);
  lines.sort((a, b) => kinds.indexOf(a.kind) - kinds.indexOf(b.kind));
}

/** Removes runs whose cells all belong to runs of the same kind in another direction. */
function logicMergeGridIdData(lines: Line[]): void {
  for (const line of lines) {
    const isCovered = (gridId: number) => line.runs.some((run) => run.includes(gridId));
    for (const other of lines) {
      if (other.kind !== line.kind || other === line) continue;
      other.runs = other.runs.filter((run) => !run.every(isCovered));
    }
  }
}

/** Every cell of the lines, once, in the order found. */
function setPreproccessMayRemoveData(lines: Line[]): Set<number> {
  const cells = new Set<number>();
  for (const { runs } of lines) for (const run of runs) for (const gridId of run) cells.add(gridId);
  return cells;
}

/** Forms the merge groups and removes the cells of the pieces that stay from `removed`. */
function disposeMayRemoveHeroData2(
  lines: Line[],
  removed: Set<number>,
  movedA?: number,
  movedB?: number,
): MergeGroup[] {
  const groups: MergeGroup[] = [];
  for (const first of lines) {
    const { kind } = first;
    const sameKind = lines.filter((line) => line.kind === kind);
    if (sameKind[0] !== first) continue;
    const runLists = sameKind.map((line) => line.runs);
    for (const cells of XMerge.getLogicMergeGridId3(runLists)) {
      const middle = cells[(cells.length - 1) >> 1];
      const staying = movedA === undefined ? [middle] : cells.filter((id) => id === movedA || id === movedB);
      // A piece of the best quality cannot be upgraded: it leaves with its group
      if (kind % 10 !== MAX_QUALITY) for (const gridId of staying) removed.delete(gridId);
      groups.push({ cells, staying });
    }
  }
  return groups;
}

function updateMergeHero(board: XControl, groups: MergeGroup[]): void {
  const merges: MergeRecord[] = [];
  for (const group of groups) {
    const { cells } = group;
    const [gridId, levels] = getTargetGridId(board, group);
    if (LOG.isOn(LogLevel.Info)) LOG.I('合成gridId:' + cells.join(','));
    if (gridId < 0) continue;
    const hero = board.heroMap.get(gridId)!;
    const lv = levels + cells.length - 3;
    hero.upHeroId(1, lv, cells.length);
    merges.push([gridId, lv, cells, [hero.heroId, 0, cells.length - 2]]);
  }
  board.addEventData(XEventMsgType.mergeAnimData, merges);
  updateStoneOrLock(board, groups);
}

/** The cell whose piece is upgraded, −1 if the cells only leave, and the sum of the levels of the group's pieces. */
function getTargetGridId(board: XControl, { cells, staying }: MergeGroup): [gridId: number, levels: number] {
  let levels = 0;
  for (const gridId of cells) levels += board.heroMap.get(gridId)!.lv;
  return [staying.at(-1) ?? -1, levels];
}

/** Hits the stones beside the groups and the locks in them, each of them once. */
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
    else if (gridType < 0 && updateLock(gridId, cells)) locks.push(gridId);
  }
  if (stones.length + locks.length > 0) updateHeroGridTypeData(board, stones, locks);
}

/** Weakens stones and locks by one. */
function updateHeroGridTypeData(board: XControl, stones: number[], locks: number[]): void {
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

/** Whether a lock is on one of the cells. */
function updateLock(lock: number, cells: number[]): boolean {
  return cells.includes(lock);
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
