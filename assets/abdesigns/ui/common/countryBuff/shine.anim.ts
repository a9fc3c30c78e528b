import { animation } from '../../../../animation';

/** A ring of light that spreads outwards. */
export default animation(0.5, {
  '': {
    scale: [
      [0, 0.5],
      [0.5, 1.25, 'quadOut'],
    ],
    opacity: [
      [0, 0],
      [0.12, 255],
      [0.5, 0],
    ],
  },
});
