import { animation } from '../../../../animation';

/** The fire flares up, and the chest opens. */
export default animation(1.4, {
  fire: {
    scale: [
      [0, 1],
      [0.5, 1.5, 'quadOut'],
      [0.8, 2.3, 'quadIn'],
      [1.1, 0.4, 'quadIn'],
      [1.4, 1, 'backOut'],
    ],
  },
  light: {
    opacity: [
      [0, 60],
      [0.8, 255],
      [1.4, 60],
    ],
    scale: [
      [0, 1],
      [0.8, 1.6, 'quadIn'],
      [1.1, 4, 'quadOut'],
      [1.4, 1],
    ],
  },
  chest: {
    opacity: [
      [0, 0],
      [0.75, 0],
      [0.85, 255],
      [1.3, 255],
      [1.4, 0],
    ],
    y: [
      [0, 60],
      [0.75, 60],
      [1.1, 210, 'backOut'],
    ],
    scale: [
      [0, 0.3],
      [0.75, 0.3],
      [1.1, 1.4, 'backOut'],
    ],
  },
});
