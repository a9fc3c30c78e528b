import { animation } from '../../animation';

/** A message comes up, can be read, and floats away. */
export default animation(1.8, {
  '': {
    y: [
      [0, 40],
      [0.15, 100, 'quadOut'],
      [1.4, 110],
      [1.8, 190, 'quadIn'],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
      [1.4, 255],
      [1.8, 0],
    ],
  },
});
