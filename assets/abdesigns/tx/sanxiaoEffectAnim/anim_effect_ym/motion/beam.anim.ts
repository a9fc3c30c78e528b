import { animation } from '../../../../../animation';

export default animation(0.45, {
  body: {
    scaleX: [
      [0, 0.05],
      [0.16, 1, 'quadOut'],
    ],
    scaleY: [
      [0, 0.6],
      [0.16, 1],
      [0.45, 0.1, 'quadIn'],
    ],
    opacity: [
      [0.25, 255],
      [0.45, 0],
    ],
  },
});
