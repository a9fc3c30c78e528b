import type { ClipEvent } from '../../../../../src/engine/clips/ClipData';
import { animation, type Nodes } from '../../../../animation';

interface Prelude {
  /** The second at which the word appears. */
  begin?: number;
  /** Other nodes that the clip moves, and its events, such as sounds. */
  nodes?: Nodes;
  events?: readonly ClipEvent[];
}

/** A word drops into the middle of the battlefield, stays until it is read, and disappears. */
export const wordClip = (length: number, { begin = 0, nodes, events }: Prelude = {}) => {
  const word: Nodes = {
    veil: {
      opacity: [
        [begin, 0],
        [begin + 0.12, 190],
        [length - 0.25, 190],
        [length, 0],
      ],
    },
    word: {
      scale: [
        [begin, 2],
        [begin + 0.16, 0.94, 'quadIn'],
        [begin + 0.26, 1, 'quadOut'],
      ],
      opacity: [
        [begin, 0],
        [begin + 0.08, 255],
        [length - 0.25, 255],
        [length, 0],
      ],
    },
  };
  return animation(length, { ...nodes, ...word }, { events });
};
