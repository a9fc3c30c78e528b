import { NO_CELL } from './XDefine';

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

/** Whether the cell right after `a` along the step is `b`, on this board and not round its edge. */
function isNext(step: number, a: number, b: number, side: number): boolean {
  if (b !== a + step) return false;
  const columns = Math.floor(b / side) - Math.floor(a / side);
  return columns === (step === 1 ? 0 : 1);
}

/** Joins the run to the first group that shares a cell with it, or makes it a group of its own. */
function absorb(groups: number[][], run: number[]): void {
  const index = groups.findIndex((group) => group.some((gridId) => run.includes(gridId)));
  if (index < 0) {
    groups.push(run);
    return;
  }
  const group = groups[index];
  // a joined group, known by its descending cells, stays as it is when it holds the run already
  if (group[0] > group[1] && XMerge.hasAllDataToArray(group, run)) return;
  groups[index] = XMerge.mergeGridData(group, run, false);
}

export class XMerge {
  static isMayDrop(heroId: number): boolean {
    return heroId > 1000;
  }

  /** The quality-1 piece of each family. */
  static getUpHeroID(families: number[]): number[] {
    return families.map((family) => 1000 * family + 1);
  }

  /** Every cell by anti-diagonals: before each one, its neighbours of every line direction are filled. */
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

  /** Whether the code would end a line of three on the cell; only cells filled before it are looked at. */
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

  /** A start board cut from the fixed pattern; it is larger than the side and read from its first corner. */
  static getRawRandomMapHero(rowDraw: number, columnDraw: number, side: number): number[][] {
    const range = tempP.length - side;
    const rows = tempP.slice(rowDraw % range);
    return rows.map((row) =>
      Array.from(row.slice(columnDraw % range), (entry) => 10 * (Number(entry) + 1) + 1),
    );
  }

  static hasAllDataToArray(list: number[], part: number[]): boolean {
    return part.every((entry) => list.includes(entry));
  }

  /** Whether some run of the list holds every cell of the run. */
  static isSameDataArray(runs: number[][], run: number[]): boolean {
    return runs.some((known) => XMerge.hasAllDataToArray(known, run));
  }

  /**
   * Joins crossing runs to merge groups. The order of a group's cells decides which piece stays: a run
   * that was never joined is ascending, everything else descending. So runs are absorbed again and again.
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

  /** One joining pass over groups. */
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
