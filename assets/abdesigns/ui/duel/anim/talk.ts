import { animation } from '../../../../animation';

/** A bubble pops up beside its speaker, can be read, and goes. */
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
