import type { Nodes } from '../../animation';
import { flung } from './fling';

/** Prefixes paths with "scale", because the nodes of `boardEffect` lie below that node. */
const below = (nodes: Nodes): Nodes =>
  Object.fromEntries(Object.entries(nodes).map(([path, tracks]) => [`scale/${path}`, tracks]));

interface Burst {
  /** How far the bits fall on their way. */
  fall?: number;
  /** The directions of the first and the last bit, in degrees; by default they fly in all directions. */
  from?: number;
  to?: number;
  /** How far the whole effect turns, in degrees. */
  turn?: number;
}

/** Light, a ring and a flash, with bits that fly off. */
export const boardBurst = (
  length: number,
  reach: number,
  { fall = 0, from = 15, to = 345, turn = 0 }: Burst = {},
): Nodes =>
  below({
    ...(turn && {
      body: {
        angle: [
          [0, 0],
          [length, turn, 'quadOut'],
        ],
      },
    }),
    'body/light': {
      scale: [
        [0, 0.5],
        [length * 0.3, 1.05, 'quadOut'],
        [length, 0.9],
      ],
      opacity: [
        [0, 230],
        [length * 0.4, 180],
        [length, 0],
      ],
    },
    'body/ring': {
      scale: [
        [0, 0.25],
        [length * 0.7, 1, 'quartOut'],
        [length, 1.05],
      ],
      opacity: [
        [0, 255],
        [length * 0.35, 200],
        [length * 0.8, 0],
      ],
    },
    'body/flash': {
      scale: [
        [0, 0.5],
        [length * 0.18, 1.05, 'quadOut'],
        [length * 0.45, 0.05, 'quadIn'],
      ],
    },
    ...flung({ count: 12, from, to, reach: [18, reach], length, fall, aligned: turn !== 0 }),
  });
