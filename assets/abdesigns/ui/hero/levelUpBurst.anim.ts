import { animation } from '../../../animation';

/** Rays behind a hero who has levelled up. */
export default animation(0.9, {
  '': {
    opacity: [
      [0, 0],
      [0.12, 230, 'quadOut'],
      [0.5, 170],
      [0.9, 0],
    ],
    scale: [
      [0, 0.5],
      [0.35, 1.1, 'quartOut'],
      [0.9, 1.25],
    ],
    angle: [
      [0, 0],
      [0.9, 24],
    ],
  },
});
