import { animation } from '../../../../animation';

export default animation(0.3, {
  Label: {
    scale: [
      [0, 1],
      [0.1, 1.28, 'quadOut'],
      [0.3, 1, 'quadIn'],
    ],
  },
});
