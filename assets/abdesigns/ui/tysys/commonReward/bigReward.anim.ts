import { animation } from '../../../../animation';

/** Light bursts, and the word drops into it. */
export default animation(0.8, {
  burst: {
    scale: [
      [0, 0.2],
      [0.5, 2, 'quartOut'],
    ],
    opacity: [
      [0, 255],
      [0.35, 255],
      [0.8, 0],
    ],
    angle: [
      [0, 40],
      [0.8, 0, 'quartOut'],
    ],
  },
  word: {
    scale: [
      [0, 0],
      [0.2, 0],
      [0.5, 1, 'backOut'],
    ],
  },
});
