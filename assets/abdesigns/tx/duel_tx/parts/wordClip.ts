import { animation } from '../../../../animation';

/** A word falls into the middle of the field, is read and goes. */
export const wordClip = (length: number) =>
  animation(length, {
    veil: {
      opacity: [
        [0, 0],
        [0.12, 190],
        [length - 0.25, 190],
        [length, 0],
      ],
    },
    word: {
      scale: [
        [0, 2],
        [0.16, 0.94, 'quadIn'],
        [0.26, 1, 'quadOut'],
      ],
      opacity: [
        [0, 0],
        [0.08, 255],
        [length - 0.25, 255],
        [length, 0],
      ],
    },
  });
