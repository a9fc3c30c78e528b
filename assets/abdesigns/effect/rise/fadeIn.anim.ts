import { animation } from '../../../animation';

/** The line rises so fast that the next one, 200 ms later, has room below it. */
export default animation(1.1, {
  line: {
    y: [
      [0, 40],
      [1.1, 282],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
    ],
  },
});
