import { animation } from '../../../../animation';

type Parts = Parameters<typeof animation>;

interface Prelude {
  /** When the word falls. */
  begin?: number;
  /** What moves and sounds besides. */
  nodes?: Parts[1];
  events?: NonNullable<Parts[2]>['events'];
}

/** A word falls into the middle of the field, is read and goes. */
export const wordClip = (length: number, { begin = 0, nodes, events }: Prelude = {}) => {
  const word: Parts[1] = {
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
