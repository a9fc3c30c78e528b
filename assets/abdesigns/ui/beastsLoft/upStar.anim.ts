import { animation } from '../../../animation';

/** The board for a new star appears, stays for a moment and disappears. */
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
