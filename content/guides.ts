import type { PassId } from '../src/base/tables';

/** The cells of a move, and those that then merge. */
type Move = [move: [from: number, to: number], cells: number[]];

interface Guide {
  /** Of the board's five streams: the moves below are made for just these pieces. */
  seeds: number[];
  moves: Move[];
}

/**
 * The passes that teach the board: everybody gets the same one there, and is shown its first moves. After those of the
 * very first one the screen shows a last move of its own, 11 to 3: with these pieces no other one sends as many.
 */
export const guides: Readonly<Record<PassId, Guide>> = {
  101: {
    seeds: [25745, 92816, 1, 2, 3],
    moves: [
      [
        [0, 4],
        [4, 8, 12],
      ],
      [
        [2, 5],
        [1, 5, 9, 13],
      ],
      [
        [1, 11],
        [3, 7, 9, 10, 11],
      ],
    ],
  },
  201: {
    seeds: [4149, 46408, 1, 2, 3],
    moves: [
      [
        [5, 10],
        [10, 15, 20],
      ],
      [
        [0, 21],
        [11, 16, 21, 22, 23],
      ],
    ],
  },
};
