import { animation } from '../../../../animation';

export default animation(0.3, {
  spark: {
    scale: [
      [0, 0.1],
      [0.1, 0.5, 'quadOut'],
      [0.3, 0],
    ],
  },
});
