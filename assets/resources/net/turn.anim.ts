import { animation } from '../../animation';

const SECONDS = 60;

/** Most answers come before it is seen; then it turns for longer than anybody waits. */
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
