import { animation } from '../../../../animation';

/** Two banks of cloud meet in the middle. */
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
