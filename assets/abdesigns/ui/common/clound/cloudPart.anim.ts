import { animation } from '../../../../animation';

export default animation(0.55, {
  left: {
    x: [
      [0, -360],
      [0.1, -360],
      [0.55, -840, 'quadIn'],
    ],
  },
  right: {
    x: [
      [0, 360],
      [0.1, 360],
      [0.55, 840, 'quadIn'],
    ],
  },
});
