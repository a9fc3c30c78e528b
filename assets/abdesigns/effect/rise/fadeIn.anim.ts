import { animation } from '../../../animation';

/** The line rises fast enough to make room for the next line, which follows after 200 ms. */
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
