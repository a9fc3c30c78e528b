import { animation } from '../../../animation';

/** Sparks that rise around a hero who has levelled up. */
export default animation(0.9, {
  '': {
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.6, 255],
      [0.9, 0],
    ],
    y: [
      [0, -60],
      [0.9, 60, 'quadOut'],
    ],
  },
});
