import { animation } from '../../../animation';

/** The darkness over the abyss fades. */
export default animation(0.9, {
  '': {
    opacity: [
      [0, 255],
      [0.9, 0, 'quadOut'],
    ],
  },
});
