import { animation } from '../../../animation';

/** The board of a stage comes up, stays a little, and goes. */
export default animation(1, {
  board: {
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.75, 255],
      [1, 0],
    ],
    y: [
      [0, -30],
      [0.2, 0, 'backOut'],
      [0.75, 0],
      [1, 30, 'quadIn'],
    ],
  },
});
