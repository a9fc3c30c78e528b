import { animation } from '../../animation';

const SECONDS = 60;

/**
 * Turns the waiting ring. It stays invisible at first, because most answers come soon, and turns longer than any
 * wait.
 */
export default animation(SECONDS, {
  '': {
    angle: [
      [0, 0],
      [SECONDS, -360 * SECONDS],
    ],
    opacity: [
      [0, 0],
      [0.3, 0],
      [0.5, 255],
    ],
  },
});
