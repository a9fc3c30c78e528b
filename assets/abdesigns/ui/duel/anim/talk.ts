import { animation } from '../../../../animation';

/** A speech bubble appears beside its speaker, stays until it is read, and disappears. */
export const talk = (way: 1 | -1) =>
  animation(2.4, {
    Node: {
      x: [[0, way * 24]],
      scale: [
        [0, 0.3],
        [0.16, 1, 'backOut'],
        [2.2, 1],
        [2.4, 0.7, 'quadIn'],
      ],
      opacity: [
        [0, 0],
        [0.08, 255],
        [2.2, 255],
        [2.4, 0],
      ],
    },
  });
