import { animation } from '../../../animation';

/** Light over a newly forged piece of equipment. */
export default animation(0.8, {
  '': {
    opacity: [
      [0, 0],
      [0.1, 240, 'quadOut'],
      [0.8, 0],
    ],
    scale: [
      [0, 0.6],
      [0.3, 1.3, 'quartOut'],
      [0.8, 1.5],
    ],
    angle: [
      [0, 0],
      [0.8, 30],
    ],
  },
});
