import { animation } from '../../../../animation';

/** The number drops into the picture, then rises and fades. */
export default animation(0.8, {
  '': {
    scale: [
      [0, 1.35],
      [0.08, 0.92, 'quadIn'],
      [0.16, 1, 'quadOut'],
    ],
    opacity: [
      [0, 255],
      [0.55, 255],
      [0.8, 0],
    ],
  },
  Node1: {
    y: [
      [0, 0],
      [0.5, 14, 'quadOut'],
      [0.8, 60, 'quadIn'],
    ],
  },
});
