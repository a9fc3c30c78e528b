import { animation } from '../../../animation';

/** Light bursts and stars rise. */
export default animation(0.9, {
  light: {
    scale: [
      [0, 0.2],
      [0.4, 1.3, 'quartOut'],
      [0.9, 1.5],
    ],
    opacity: [
      [0, 255],
      [0.4, 255],
      [0.9, 0],
    ],
    angle: [
      [0, 0],
      [0.9, 60],
    ],
  },
  word: {
    scale: [
      [0, 0],
      [0.25, 1.15, 'backOut'],
      [0.7, 1],
      [0.9, 1],
    ],
    opacity: [
      [0, 255],
      [0.65, 255],
      [0.9, 0],
    ],
    y: [
      [0, 30],
      [0.9, 110, 'quadOut'],
    ],
  },
});
