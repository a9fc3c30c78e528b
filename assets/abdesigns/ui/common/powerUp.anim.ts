import { animation } from '../../../animation';

/** A light that runs over the number of a hero's power when it grows. */
export default animation(0.6, {
  '': {
    opacity: [
      [0, 0],
      [0.12, 220, 'quadOut'],
      [0.6, 0],
    ],
    scale: [
      [0, 1],
      [0.12, 1.08, 'quadOut'],
      [0.6, 1.2],
    ],
  },
});
