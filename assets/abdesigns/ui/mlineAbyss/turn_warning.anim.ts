import { animation } from '../../../animation';

/** The darkness over the abyss pulses twice, then fades. */
export default animation(1.4, {
  '': {
    opacity: [
      [0, 255],
      [0.35, 120, 'quadOut'],
      [0.6, 230, 'quadIn'],
      [1.4, 0, 'quadOut'],
    ],
  },
});
