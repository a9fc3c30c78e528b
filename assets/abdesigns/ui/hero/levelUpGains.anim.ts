import { animation } from '../../../animation';

/** The gains of a hero's new level rise and fade. */
export default animation(1.5, {
  '': {
    opacity: [
      [0, 0],
      [0.15, 255],
      [1.1, 255],
      [1.5, 0],
    ],
    y: [
      [0, -30],
      [0.25, 10, 'backOut'],
      [1.1, 20],
      [1.5, 60, 'quadIn'],
    ],
  },
});
