import { animation } from '../../../animation';

/** The dark of the abyss lifts. */
export default animation(0.9, {
  '': {
    opacity: [
      [0, 255],
      [0.9, 0, 'quadOut'],
    ],
  },
});
