import { animation } from '../../../animation';

/** The first target appears. */
export default animation(0.5, {
  '': {
    scale: [
      [0, 0],
      [0.35, 1.08, 'backOut'],
      [0.5, 1, 'quadOut'],
    ],
  },
});
