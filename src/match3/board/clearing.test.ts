import { beforeEach, expect, test } from 'vitest';
import { getLineCells } from './clearing';
import {
  drag,
  drawInput,
  getEvents,
  makeInput,
  registerBoardTables,
  showBoard,
  startBoard,
  swap,
} from './testing';
import { RandomType, XEventMsgType, type MoveRecord, type XiaoInput } from './XDefine';

beforeEach(() => registerBoardTables());

/** Applies one record to a drawn board. */
function play(rows: string, record: MoveRecord, given: Partial<XiaoInput>) {
  const { board, messages } = startBoard(drawInput(rows, given));
  board.runLogicData([record]);
  const merge = getEvents(messages)[0].find(({ msgType }) => msgType === XEventMsgType.mergeAnimData);
  return { board, rows: showBoard(board), merges: merge?.msgData };
}

// `drop`: the families that fall into each column first; `merges`: [staying cell, level, cells, [piece, 0, units]]
test.each([
  {
    name: 'a swapped piece stays and takes the levels of its line',
    combo: 1,
    rows: 'a1 b2 c3 a4 / a1+2 c1 b4 c5 / b5 a1+1 c4 b3 / c2 a5 b1 a3',
    record: swap(6, 2),
    drop: [[2, 3]],
    after: 'c1 b2 c3 a4 / b1 c1 b4 c5 / a2+3 b5 c4 b3 / c2 a5 b1 a3',
    merges: [[2, 3, [0, 1, 2], [1002, 0, 1]]],
  },
  {
    name: 'each moved piece completes its own line',
    combo: 2,
    rows: 'a1 b1 c3 a4 / a1 b1 b4 c5 / b1 a1 c4 b3 / c2 a5 b2 a3',
    record: swap(2, 6),
    drop: [
      [2, 3],
      [3, 2],
    ],
    after: 'c1 b1 c3 a4 / b1 c1 b4 c5 / a2 b2 c4 b3 / c2 a5 b2 a3',
    merges: [
      [2, 0, [0, 1, 2], [1002, 0, 1]],
      [6, 0, [4, 5, 6], [2002, 0, 1]],
    ],
  },
  {
    name: 'a line without a moved piece leaves unmerged',
    combo: 0,
    rows: 'a1 b3 c3 a4 / a1 b4 b5 c5 / a1 c1 c4 b3 / c2 a5 b2 a3',
    record: swap(11, 15),
    drop: [[2, 3, 2]],
    after: 'b1 b3 c3 a4 / c1 b4 b5 c5 / b1 c1 c4 b3 / c2 a5 a3 b2',
    merges: [],
  },
  {
    name: 'pieces of the best quality all leave, without a unit',
    combo: 0,
    rows: 'a5 b3 c3 a4 / a5 b4 b5 c5 / b1 a5+3 c4 b3 / c2 a3 b2 a3',
    record: swap(6, 2),
    drop: [[2, 3, 3]],
    after: 'c1 b3 c3 a4 / c1 b4 b5 c5 / b1 b1 c4 b3 / c2 a3 b2 a3',
    merges: [[2, 3, [0, 1, 2], [1005, 0, 1]]],
  },
  {
    name: 'of a falling line of four the second piece stays',
    combo: 2,
    rows: 'b2 c3 a4 b5 / c1 b4 c5 a3 / b3 c4 a1 c2 / a1 a1 b4 a1',
    record: drag(11),
    drop: [[2], [3], [3, 2], [2]],
    after: 'b1 c3 b1 b1 / b2 b4 c1 b5 / c1 c4 a4 a3 / b3 a2+1 c5 c2',
    merges: [[7, 1, [3, 7, 11, 15], [1002, 0, 2]]],
  },
  {
    name: 'crossing lines merge to one group, whose cells are descending',
    combo: 3,
    rows: 'b2 c3 a1 b5 c2 / c1 b4 a1 a3 b3 / a1 a1 a1 c2 a5 / c5 a2 b1 a4 c1 / a3 b3 c4 b4 c5',
    record: drag(24),
    drop: [[2], [3], [2, 3], [], [3]],
    after: 'b1 c1 c1 b5 c1 / b2 c3 b1 a3 c2 / c1 b4 a2+2 c2 b3 / c5 a2 b1 a4 a5 / a3 b3 c4 b4 c1',
    merges: [[10, 2, [12, 11, 10, 7, 2], [1002, 0, 3]]],
  },
  {
    name: 'a full block merges by columns',
    combo: 4,
    rows: 'a1 a1 a1 b5 c2 / a1 a1 a1 a3 b3 / a1 a1 a1 c2 a5 / c5 a2 b1 a4 c1 / a3 b3 c4 b4 c5',
    record: drag(24),
    // The three pieces that stay fall into a new line, which merges in the next pass
    drop: [[2, 3, 2], [3, 2], [3, 2, 3], [], [3]],
    after: 'b1 b1 c1 b5 c1 / c1 c1 b1 a3 c2 / b1 a3 c1 c2 b3 / c5 a2 b1 a4 a5 / a3 b3 c4 b4 c1',
    merges: [
      [1, 0, [2, 1, 0], [1002, 0, 1]],
      [6, 0, [7, 6, 5], [1002, 0, 1]],
      [11, 0, [12, 11, 10], [1002, 0, 1]],
    ],
  },
])('lines are merged by the rules: $name', ({ rows, record, drop, after, merges, combo }) => {
  const played = play(rows, record, { drop });
  expect(played.rows).toBe(after);
  expect(played.merges).toEqual(merges);
  expect(played.board.getMaxComBo()).toBe(combo);
});

test('stones beside a line and locks under it lose one hit, however many cells touch them', () => {
  const rows = 'a1~ b3*2 c3 a4 / a1 b4*1 b5 c5 / b1 a1 c4*1 b3 / c2*3 a3 b2 a3';
  const { board, rows: after } = play(rows, swap(6, 2), { drop: [[2, 3]] });
  expect(after).toBe('c1 b3*1 c3 a4 / b1 b4 b5 c5 / a2 b1 c4*1 b3 / c2*2 a3 b2 a3');
  expect(board.heroMap.get(5)!.getLogicParamsData().jiHuo).toBe(false);
});

test('pieces fall past organs and stones; a column is filled from the bottom up', () => {
  const rows = 'a1 b3 c3 a4 / 208+5 b4 b5 c5 / c5*2 a2 c4 b3 / b1 a3 b2 a3';
  const { board, rows: after } = play(rows, drag(3), { drop: [[2, 0]] });
  expect(after).toBe('b1 b3 c3 a4 / 208+5 b4 b5 c5 / c5*2 a2 c4 b3 / a1 a3 b2 a3');
  // a refilled column moves to the end of the order, bottom cell first
  expect([...board.heroMap.keys()].slice(-4)).toEqual([3, 2, 1, 0]);
});

test('listed families fall first without a draw, and all others are drawn', () => {
  const { board } = startBoard(drawInput('a1 b3 c3 / a2 b4 b5 / c5 a3 c4', { drop: [[2], [], []] }));
  const [, before] = board.getRandomSeeds();
  board.runLogicData([drag(0)]);
  expect(board.getRandomSeeds()[RandomType.drop]).toBe(before);
  board.runLogicData([drag(0)]);
  expect(board.getRandomSeeds()[RandomType.drop]).not.toBe(before);
});

test.each([
  { cells: [4, 5, 6], isLine: true },
  { cells: [6, 7, 8], isLine: false },
  { cells: [7, 8, 9, 10, 11], isLine: true },
  { cells: [2, 9, 16, 23, 30], isLine: true },
  { cells: [2, 8, 14], isLine: true },
  { cells: [1, 7, 13], isLine: false },
  { cells: [4, 12, 20], isLine: true },
  { cells: [5, 13, 21], isLine: false },
])('equal pieces on $cells of a board of 7 are a line: $isLine', ({ cells, isLine }) => {
  const { board } = startBoard(makeInput({ side: 7 }));
  for (const hero of board.heroMap.values()) {
    hero.heroId = cells.includes(hero.gridId) ? 1001 : 1000 * (hero.gridId + 2) + 1;
  }
  expect(getLineCells(board)).toEqual(isLine ? cells : []);
});
