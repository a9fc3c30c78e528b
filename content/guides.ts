import type { PassId } from '../src/base/tables';

/** The move from one cell to another, and the cells that are merged afterwards. */
type Move = [move: [from: number, to: number], cells: number[]];

interface Guide {
  /** The seeds of the board's five random streams. The moves below fit only the pieces that these seeds produce. */
  seeds: number[];
  moves: Move[];
}

/**
 * The passes that teach the board. All players get the same board there and are shown its first moves. On the very
 * first pass the screen shows one more move, 11 to 3: with these pieces, no other move sends as many heroes.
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
