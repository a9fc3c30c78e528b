import type { PassId } from '../src/base/tables';

/** The cells of a move, and those that then merge. */
type Move = [move: [from: number, to: number], cells: number[]];

interface Guide {
  /** Of the board's five streams: the moves below are made for just these pieces. */
  seeds: number[];
  moves: Move[];
}

/** The passes that teach the board: everybody gets the same one there, and is shown its first moves. */
export const guides: Readonly<Record<PassId, Guide>> = {
  101: {
    seeds: [8826, 343, 1, 2, 3],
    moves: [
      [
        [0, 1],
        [1, 2, 3],
      ],
      [
        [12, 11],
        [4, 11, 18, 25],
      ],
      [
        [29, 25],
        [18, 25, 26, 27, 32, 39],
      ],
    ],
  },
  201: {
    seeds: [9204, 2938, 1, 2, 3],
    moves: [
      [
        [2, 9],
        [7, 8, 9],
      ],
      [
        [0, 3],
        [2, 3, 4, 5],
      ],
    ],
  },
};
