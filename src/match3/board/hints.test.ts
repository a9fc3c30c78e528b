import { beforeEach, describe, expect, test } from 'vitest';
import { getTipUseJiGuanData } from './hints';
import { drag, drawInput, registerBoardTables, startBoard, swap } from './testing';
import type { XControl } from './XControl';

beforeEach(() => registerBoardTables());

const FILLERS = ['b1', 'c1', 'b2', 'c2', 'c3', 'a4', 'b4', 'c4', 'a5', 'b5', 'c5'];

/** A board in which each ".." holds a piece of a kind that occurs at most twice. */
function makeBoard(rows: string): XControl {
  let fillers = 0;
  const filled = rows.replace(/\.\./g, () => FILLERS[fillers++ % FILLERS.length]);
  return startBoard(drawInput(filled)).board;
}

describe('a good move', () => {
  // the first column holds the cells 0 to 4, the second 5 to 9, and so on
  test.each([
    ['none without three of a kind', 'a1 a1 .. / .. .. .. / .. .. ..', [0], [0]],
    [
      'none when the pieces of a kind stand apart',
      'a1 .. .. .. a1 / .. .. .. .. .. / .. .. .. .. .. / .. .. .. .. .. / a1 .. .. .. ..',
      [],
      [],
    ],
    [
      'beside a pair',
      '.. .. .. .. .. / .. a1 .. .. .. / .. a1 .. .. .. / .. .. .. .. .. / .. .. .. .. a1',
      [24, 8],
      [
        [24, 8],
        [6, 7, 8],
      ],
    ],
    [
      'into a gap',
      '.. .. .. .. .. / .. .. .. .. .. / a1 .. a1 .. .. / .. .. .. .. a1 / .. .. .. .. ..',
      [23, 7],
      [
        [23, 7],
        [2, 12, 7],
      ],
    ],
    [
      'of two, the lesser one',
      'a3 .. a3 .. .. / .. .. .. .. a3 / .. .. .. .. .. / .. .. .. .. a2 / a2 .. a2 .. ..',
      [23, 9],
      [
        [23, 9],
        [4, 14, 9],
      ],
    ],
    [
      'the better one when the lesser cannot be made',
      'a3 .. a3 .. .. / .. .. .. .. a3 / .. .. .. .. .. / .. .. .. .. a2~ / a2 .. a2 .. ..',
      [21, 5],
      [
        [21, 5],
        [0, 10, 5],
      ],
    ],
    [
      'none onto an organ or a lock',
      '.. 101+1 .. .. .. / .. a1 .. .. .. / .. a1 .. .. .. / .. c5~ .. .. .. / .. .. .. .. a1',
      [],
      [],
    ],
  ])('is found by autoFindHeroData: %s', (_name, rows, move, withCells) => {
    const board = makeBoard(rows);
    expect([board.autoFindHeroData(), board.autoFindHeroData(true)]).toEqual([move, withCells]);
  });

  test('is searched again only after a record', () => {
    const board = makeBoard('a1 a1 .. / .. .. .. / .. .. a1');
    const hint = board.autoFindHeroData();
    expect(board.autoFindHeroData()).toBe(hint);
    board.runLogicData([drag(4)]);
    expect(board.autoFindHeroData()).not.toBe(hint);
  });
});

test('showSingleGridData finds two moves that bring distant pieces into line', () => {
  const board = makeBoard(
    'a1 .. .. .. a1 / .. .. .. .. .. / .. .. .. .. .. / .. .. .. .. .. / a1 .. .. .. ..',
  );
  const [first, second, line] = board.showSingleGridData()!;
  expect([first, second, line]).toEqual([
    [4, 2],
    [20, 1],
    [1, 2, 0],
  ]);
  board.runLogicData([swap(...first), swap(...second)]);
  expect(board.duelHero[0].heroId).toBe(1002);
  expect(makeBoard('a1 .. / .. ..').showSingleGridData()).toBeNull();
});

test.each([
  ['a4+1 b4+3 / c4+3 a5*2', 1],
  ['a3 b2~ / 101+1 a5*2', 0],
  ['a1*1 101+1 / -- --', -1],
])('the best piece to drag off %s is on cell %i', (rows, gridId) => {
  expect(makeBoard(rows).findHightQualityId()).toBe(gridId);
});

test('getTipUseJiGuanData leads a hero to the organ that asks for its quality', () => {
  // organ 205 asks for quality 2, which is not worth a hint, 206 for quality 3
  expect(getTipUseJiGuanData(makeBoard('205+1 a2 b4 / 206+1 a3 b3 / a1 b1 c1'))).toEqual([[4, 1], []]);
  expect(getTipUseJiGuanData(makeBoard('205+1 a2 / 206+1*1 a3'))).toBeNull();
});
