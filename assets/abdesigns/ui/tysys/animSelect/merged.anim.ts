import { animation } from '../../../../animation';

/** A piece is about to merge. */
export default animation(0.45, {
  '': {
    opacity: [
      [0, 0],
      [0.08, 255],
      [0.3, 255],
      [0.45, 0],
    ],
  },
  ring: {
    scale: [
      [0, 1.2],
      [0.12, 1, 'quadOut'],
      [0.45, 1.04],
    ],
  },
});
