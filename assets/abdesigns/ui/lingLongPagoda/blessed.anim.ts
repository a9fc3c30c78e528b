import { animation } from '../../../animation';

/** Light that spreads from a new blessing of the team. */
export default animation(0.8, {
  '': {
    scale: [
      [0, 0.3],
      [0.8, 1.8],
    ],
    opacity: [
      [0, 0],
      [0.15, 255],
      [0.8, 0],
    ],
  },
});
