import { animation } from '../../../../animation';

/** Two walls of clouds that meet in the middle of the screen. */
export default animation(0.6, {
  left: {
    x: [
      [0, -840],
      [0.5, -360, 'quadOut'],
    ],
  },
  right: {
    x: [
      [0, 840],
      [0.5, 360, 'quadOut'],
    ],
  },
});
