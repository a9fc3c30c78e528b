import { animation } from '../../animation';

/** A message appears, stays until it is read, and floats away. */
export default animation(1.62, {
  '': {
    y: [
      [0, 100],
      [1.38, 100],
      [1.62, 140],
    ],
    scale: [
      [0, 0.7],
      [0.18, 1, 'backOut'],
    ],
    opacity: [
      [0, 0],
      [0.1, 255],
      [1.38, 255],
      [1.62, 0],
    ],
  },
});
