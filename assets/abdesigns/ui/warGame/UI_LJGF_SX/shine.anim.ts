import { animation } from '../../../../animation';

/** A light appears over a workshop and fades. */
export default animation(0.6, {
  '': {
    scale: [
      [0, 0.3],
      [0.2, 1.1, 'quadOut'],
      [0.6, 1.4],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.6, 0, 'quadIn'],
    ],
  },
});
