import { animation } from '../../../../animation';

export default animation(0.3, {
  '': {
    opacity: [
      [0, 255],
      [0.3, 0, 'quadOut'],
    ],
  },
});
