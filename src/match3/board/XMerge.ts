import { isHeroId, NO_CELL } from './XDefine';

/*
 * Line geometry on cell ids: a cell at column x and row y of a square board has the id x × side + y.
 * The four line directions are the id steps 1, side − 1, side and side + 1.
 */

/** A 20 × 20 pattern of three kinds without three equal ones in any line; boards are cut from it. */
const tempP = [
  '00112102010011210201',
  '11020100102102010010',
  '21011212202101121220',
  '00201122021220112202',
  '12122001101012200110',
  '02001121202010112120',
  '21220120021122012002',
  '10110202120011020212',
  '21021201011202120101',
  '02021022002002102200',
  '10102100112210210011',
  '10102121210110212121',
  '21210020220221002022',
  '02002110011200211001',
  '10121221121012122112',
  '21121012002212101200',
  '00210202001021020200',
  '10010201221101020122',
  '11221120012022112001',
  '21202201221020220112',
];

/** Whether `b` is the next cell after `a` along the step, without wrapping round the board's edge. */
function isNext(step: number, a: number, b: number, side: number): boolean {
  if (b !== a + step) return false;
  const columns = Math.floor(b / side) - Math.floor(a / side);
  return columns === (step === 1 ? 0 : 1);
}

/** Joins the run to the first group that shares a cell with it; otherwise the run becomes a new group. */
function absorb(groups: number[][], run: number[]): void {
  const index = groups.findIndex((group) => group.some((gridId) => run.includes(gridId)));
  if (index < 0) {
    groups.push(run);
    return;
  }
  const group = groups[index];
  // A joined group has descending cells. If it already contains the whole run, it stays as it is
  if (group[0] > group[1] && XMerge.hasAllDataToArray(group, run)) return;
  groups[index] = XMerge.mergeGridData(group, run, false);
}

export class XMerge {
  static isMayDrop(heroId: number): boolean {
    return isHeroId(heroId);
  }

  /** The piece ids of quality 1, one for each family. */
  static getUpHeroID(families: number[]): number[] {
    return families.map((family) => 1000 * family + 1);
  }

  /**
   * All cells by anti-diagonals, the order in which a start board is filled:
   * on each line through a cell, one side is filled before it.
   */
  static getLoadSortData(side: number): number[] {
    const order: number[] = [];
    for (let diagonal = 0; diagonal <= 2 * side - 2; diagonal++) {
      const last = Math.min(diagonal, side - 1);
      for (let x = Math.max(0, diagonal - side + 1); x <= last; x++) order.push(x * side + diagonal - x);
    }
    return order;
  }

  /** A start board without pieces. */
  static getInitData(side: number): number[][] {
    return Array.from({ length: side }, () => new Array<number>(side).fill(NO_CELL));
  }

  /** Whether two cells are neighbours along the step. */
  static isSideData(step: number, a: number, b: number, side: number): boolean {
    return isNext(step, a, b, side) || isNext(step, b, a, side);
  }

  /** Whether this code on the cell would complete a line of three. Checks only cells filled before it. */
  static isMerge(board: number[][], gridId: number, code: number): boolean {
    const side = board.length;
    const x = Math.floor(gridId / side);
    const y = gridId % side;
    const holds = (column: number, row: number) => board[column]?.[row] === code;
    return (
      (holds(x - 1, y + 1) && holds(x - 2, y + 2)) ||
      (holds(x - 1, y) && holds(x - 2, y)) ||
      (holds(x - 1, y - 1) && holds(x - 2, y - 2)) ||
      (holds(x, y - 1) && holds(x, y - 2))
    );
  }

  /**
   * Cuts a start board from the fixed pattern. The cut is larger than
   * the board, which reads it from the first corner.
   */
  static getRawRandomMapHero(rowDraw: number, columnDraw: number, side: number): number[][] {
    const range = tempP.length - side;
    const rows = tempP.slice(rowDraw % range);
    return rows.map((row) =>
      Array.from(row.slice(columnDraw % range), (entry) => 10 * (Number(entry) + 1) + 1),
    );
  }

  /**
   * The lines of three or more cells along a step, of the ascending cells of one piece id; undefined when there is
   * none.
   */
  static getSameSpaceData(cells: readonly number[], step: number, side: number): number[][] | undefined {
    const runs: number[][] = [];
    for (const start of cells) {
      const run = [start];
      for (const gridId of cells) if (isNext(step, run.at(-1)!, gridId, side)) run.push(gridId);
      if (run.length >= 3 && !XMerge.isSameDataArray(runs, run)) runs.push(run);
    }
    return runs.length > 0 ? runs : undefined;
  }

  /** The keys of a map, or its values. */
  static getMapToArray<K, V>(map: ReadonlyMap<K, V>, keys = true): (K | V)[] {
    return [...(keys ? map.keys() : map.values())];
  }

  static getSameTagData<T extends { tag: unknown }>(records: readonly T[]): Map<T['tag'], T[]> {
    const byTag = new Map<T['tag'], T[]>();
    for (const record of records) byTag.set(record.tag, [...(byTag.get(record.tag) ?? []), record]);
    return byTag;
  }

  static mergeArrayData<T>(lists: readonly (readonly T[])[]): T[] {
    return lists.flat() as T[];
  }

  static isSameDataNum(list: readonly number[], value: number): boolean {
    return list.includes(value);
  }

  /** Puts each entry of the list into the map, as key and value. */
  static logicArrayToMap<T>(map: Map<T, T>, list: readonly T[]): void {
    for (const entry of list) map.set(entry, entry);
  }

  static GetIsHeight<T>(list: readonly T[]): T[] {
    return list.toReversed();
  }

  static hasAllDataToArray(list: number[], part: number[]): boolean {
    return part.every((entry) => list.includes(entry));
  }

  /** Whether one of `runs` contains every cell of `run`. */
  static isSameDataArray(runs: number[][], run: number[]): boolean {
    return runs.some((known) => XMerge.hasAllDataToArray(known, run));
  }

  /**
   * Joins crossing runs into merge groups. The order of a group's cells decides which piece stays: runs that were
   * never joined are ascending, all others descending. The repeated absorbing produces this order.
   */
  static getLogicMergeGridId3(runLists: number[][][]): number[][] {
    const groups: number[][] = [];
    runLists.forEach((runs, first) => {
      for (const run of runs) {
        if (groups.length === 0) groups.push(run);
        else for (const later of runLists.slice(first)) for (const other of later) absorb(groups, other);
      }
    });
    return XMerge.getLogicMergeGridId2(groups);
  }

  /** Joins groups that share a cell, in one pass. */
  static getLogicMergeGridId2(groups: number[][]): number[][] {
    const joined = groups.slice(0, 1);
    for (const group of groups.slice(1)) absorb(joined, group);
    return joined;
  }

  /** The distinct entries of both lists, sorted. */
  static mergeGridData(a: number[], b: number[], ascending = true): number[] {
    const merged: number[] = [];
    for (const list of [a, b]) for (const entry of list) if (!merged.includes(entry)) merged.push(entry);
    return merged.sort(ascending ? (p, q) => p - q : (p, q) => q - p);
  }
}
