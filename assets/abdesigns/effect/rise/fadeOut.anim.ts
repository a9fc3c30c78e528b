import { animation } from '../../../animation';

export default animation(0.3, {
  line: {
    y: [
      [0, 282],
      [0.3, 348],
    ],
    opacity: [
      [0, 255],
      [0.3, 0],
    ],
  },
});
