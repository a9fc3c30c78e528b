import { beforeEach, expect, test } from 'vitest';
import { getPosGridIds, getViewLegalRoundGridIds } from './XToolSearchGrid';
import { drawInput, makeInput, registerBoardTables, startBoard } from './testing';
import { GridRoundTyep } from './XDefine';

const { none, upOrDown, leftOrRight, upDownOrLeftRight, nineGrid, row, col, rolOrCol, all } = GridRoundTyep;

beforeEach(() => registerBoardTables());

test.each([
  [24, none, []],
  [7, upOrDown, [8]],
  [7, leftOrRight, [0, 14]],
  [7, upDownOrLeftRight, [8, 0, 14]],
  [48, upDownOrLeftRight, [47, 41]],
  [24, nineGrid, [23, 25, 17, 31, 16, 18, 30, 32]],
  [0, nineGrid, [1, 7, 8]],
  [6, nineGrid, [5, 13, 12]],
  [24, row, [17, 10, 3, 31, 38, 45]],
  [24, col, [23, 22, 21, 25, 26, 27]],
  [6, rolOrCol, [13, 20, 27, 34, 41, 48, 5, 4, 3, 2, 1, 0]],
])('around cell %i of a 7 x 7 board, area %i is %j', (gridId, area, cells) => {
  const { board } = startBoard(makeInput());
  expect(getPosGridIds(board, gridId, area, false)).toEqual(cells);
  expect(getPosGridIds(board, gridId, area)).toEqual([...cells, gridId]);
});

test('getPosGridIds gives the whole board in ascending order, the cell itself last', () => {
  const { board } = startBoard(makeInput({ side: 3 }));
  expect(getPosGridIds(board, 4, all)).toEqual([0, 1, 2, 3, 5, 6, 7, 8, 4]);
  expect(getPosGridIds(board, 4, all, false)).toEqual([0, 1, 2, 3, 5, 6, 7, 8]);
});

test('the preview of a weapon leaves out pieces that its condition excludes', () => {
  const { board } = startBoard(
    drawInput(`
      a1   b1 101+1
      a2*1 a1 a3
      --   b2 a4~
    `),
  );
  const aim = (condition: number[], area = nineGrid) =>
    getViewLegalRoundGridIds(board, 4, condition, area, [8, 4, 6, 1]);
  // An empty cell always stays. The first two conditions rule out organ, stone and lock, the first one also family b
  expect(aim([1, -1, 0])).toEqual([7, 0, 2, 4]);
  expect(aim([2, -1, 0])).toEqual([3, 5, 7, 0, 2, 4]);
  expect(aim([3, 0, 0])).toEqual([3, 5, 1, 7, 0, 2, 6, 8, 4]);
  expect(aim([2, -1, 0], all)).toEqual([4]);
});
