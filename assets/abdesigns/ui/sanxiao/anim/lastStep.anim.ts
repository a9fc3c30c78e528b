import { animation } from '../../../../animation';

/** Announces one of the last moves: the number drops in, its echo spreads, and both fade. */
export default animation(0.9, {
  number: {
    scale: [
      [0, 2.2],
      [0.16, 0.9, 'quadIn'],
      [0.26, 1],
      [0.9, 1],
    ],
    opacity: [
      [0, 0],
      [0.1, 255],
      [0.6, 255],
      [0.9, 0],
    ],
  },
  echo: {
    scale: [
      [0, 1],
      [0.16, 1],
      [0.6, 1.9, 'quadOut'],
      [0.9, 1.9],
    ],
    opacity: [
      [0, 0],
      [0.15, 0],
      [0.17, 150],
      [0.6, 0],
      [0.9, 0],
    ],
  },
});
