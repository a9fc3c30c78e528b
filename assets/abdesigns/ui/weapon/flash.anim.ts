import { animation } from '../../../animation';

/** A light that appears and fades. */
export default animation(0.8, {
  '': {
    opacity: [
      [0, 0],
      [0.12, 230, 'quadOut'],
      [0.8, 0],
    ],
  },
});
