import { animation } from '../../../animation';

/** Light in front of the quality sign of a legendary hero. */
export default animation(0.5, {
  '': {
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.5, 0],
    ],
    scale: [
      [0, 0.3],
      [0.5, 1.3, 'quartOut'],
    ],
  },
});
