import { animation } from '../../../../animation';

const LENGTH = 1.1;
const FALLEN = 0.16;

/** The word drops into the middle, and its light flies off where it lands. */
export default animation(LENGTH, {
  veil: {
    opacity: [
      [0, 0],
      [0.12, 190],
      [LENGTH - 0.25, 190],
      [LENGTH, 0],
    ],
  },
  num1: {
    scale: [
      [0, 2],
      [FALLEN, 0.94, 'quadIn'],
      [0.26, 1, 'quadOut'],
    ],
    opacity: [
      [0, 0],
      [0.08, 255],
      [LENGTH - 0.25, 255],
      [LENGTH, 0],
    ],
  },
  num2: {
    scale: [
      [FALLEN, 1],
      [0.5, 1.7, 'quadOut'],
    ],
    opacity: [
      [0, 0],
      [FALLEN - 0.01, 0],
      [FALLEN, 180],
      [0.5, 0],
    ],
  },
});
