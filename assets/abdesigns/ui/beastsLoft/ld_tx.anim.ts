import { animation } from '../../../animation';

/** Light that rises around a pet that has levelled up. */
export default animation(0.8, {
  '': {
    opacity: [
      [0, 0],
      [0.12, 255],
      [0.8, 0, 'quadIn'],
    ],
    scale: [
      [0, 0.4],
      [0.8, 1.8, 'quartOut'],
    ],
  },
});
