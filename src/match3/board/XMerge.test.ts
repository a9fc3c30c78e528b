import { expect, test } from 'vitest';
import { XMerge } from './XMerge';

test.each([
  { name: 'one run', lists: [[[3, 4, 5, 6]]], groups: [[3, 4, 5, 6]] },
  {
    name: 'two runs of one step',
    lists: [
      [
        [0, 1, 2],
        [30, 31, 32],
      ],
    ],
    groups: [
      [2, 1, 0],
      [30, 31, 32],
    ],
  },
  {
    name: 'separate runs of two steps',
    lists: [[[0, 1, 2]], [[30, 37, 44]]],
    groups: [
      [0, 1, 2],
      [30, 37, 44],
    ],
  },
  { name: 'crossing runs', lists: [[[17, 18, 19]], [[10, 17, 24]]], groups: [[24, 19, 18, 17, 10]] },
  {
    name: 'runs joined by a later one',
    lists: [
      [
        [0, 1, 2],
        [9, 10, 11],
      ],
      [[2, 9, 16]],
    ],
    groups: [[16, 11, 10, 9, 2, 1, 0]],
  },
])('XMerge groups the cells of $name', ({ lists, groups }) => {
  expect(XMerge.getLogicMergeGridId3(lists)).toEqual(groups);
});

test('a start board is filled by anti-diagonals, checking only the cells filled before', () => {
  expect(XMerge.getLoadSortData(3)).toEqual([0, 1, 3, 2, 4, 6, 5, 7, 8]);
  const board = XMerge.getInitData(7);
  board[0][0] = board[0][1] = 21;
  expect(XMerge.isMerge(board, 2, 21)).toBe(true);
  expect(XMerge.isMerge(board, 2, 11)).toBe(false);
  // (1, 6) holds the code, but the diagonal's next cell lies outside the board, with the id of cell (1, 0)
  board[1][6] = board[1][0] = 31;
  expect(XMerge.isMerge(board, 2 * 7 + 5, 31)).toBe(false);
});

test('the fixed pattern for boards holds no line', () => {
  const columns = XMerge.getRawRandomMapHero(25, 3, 7);
  expect([columns.length, columns[0].length]).toEqual([8, 17]);
  expect(columns[0].slice(0, 4)).toEqual([21, 11, 11, 31]);
  expect(columns[1].slice(0, 3)).toEqual([11, 31, 21]);
  const pattern = XMerge.getRawRandomMapHero(0, 0, 7);
  const [lined] = pattern.flatMap((column, x) =>
    column.filter((code, y) => XMerge.isMerge(pattern, x * 20 + y, code)),
  );
  expect(lined).toBeUndefined();
});

test('XMerge puts a list into a map', () => {
  const map = new Map([[1, 1]]);
  XMerge.logicArrayToMap(map, [3, 2]);
  expect([...map]).toEqual([
    [1, 1],
    [3, 3],
    [2, 2],
  ]);
});

test.each<[string, unknown, unknown]>([
  ['a line does not go on in the next column', XMerge.getSameSpaceData([6, 7, 8], 1, 7), undefined],
  ['three cells below each other', XMerge.getSameSpaceData([4, 5, 6], 1, 7), [[4, 5, 6]]],
  ['a long line is one run', XMerge.getSameSpaceData([0, 1, 2, 3, 4], 1, 7), [[0, 1, 2, 3, 4]]],
  ['a diagonal ends at the top', XMerge.getSameSpaceData([8, 14, 20], 6, 7), undefined],
  ['a diagonal ends at the bottom', XMerge.getSameSpaceData([5, 13, 21], 8, 7), undefined],
  ['a row', XMerge.getSameSpaceData([3, 10, 17, 18], 7, 7), [[3, 10, 17]]],
  [
    'the keys of a map',
    XMerge.getMapToArray(
      new Map([
        [2, 'b'],
        [1, 'a'],
      ]),
    ),
    [2, 1],
  ],
  [
    'the values of a map',
    XMerge.getMapToArray(
      new Map([
        [2, 'b'],
        [1, 'a'],
      ]),
      false,
    ),
    ['b', 'a'],
  ],
  [
    'records by tag',
    [
      ...XMerge.getSameTagData([
        { tag: 2, n: 1 },
        { tag: 1, n: 2 },
        { tag: 2, n: 3 },
      ]),
    ],
    [
      [
        2,
        [
          { tag: 2, n: 1 },
          { tag: 2, n: 3 },
        ],
      ],
      [1, [{ tag: 1, n: 2 }]],
    ],
  ],
  ['lists in one', XMerge.mergeArrayData([[3, 1], [], [2]]), [3, 1, 2]],
  ['a value in a list', [4, 5].map((value) => XMerge.isSameDataNum([3, 4], value)), [true, false]],
  ['a list from its end', XMerge.GetIsHeight([1, 2, 3]), [3, 2, 1]],
])('XMerge finds %s', (_name, found, expected) => {
  expect(found).toEqual(expected);
});
