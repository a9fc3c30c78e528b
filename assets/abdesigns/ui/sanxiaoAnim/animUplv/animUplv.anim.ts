import { animation } from '../../../../animation';

export default animation(0.8, {
  Node: {
    y: [
      [0, 0],
      [0.8, 56, 'quadOut'],
    ],
    scale: [
      [0, 0.5],
      [0.16, 1.15, 'quadOut'],
      [0.26, 1],
    ],
    opacity: [
      [0, 255],
      [0.5, 255],
      [0.8, 0],
    ],
  },
});
