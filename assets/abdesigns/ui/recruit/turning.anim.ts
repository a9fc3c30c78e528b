import { animation } from '../../../animation';

/** The light of the gate turns and pulses. */
export default animation(
  24,
  {
    '': {
      angle: [
        [0, 0],
        [24, 360],
      ],
      scale: [
        [0, 1],
        [3, 1.03, 'quadInOut'],
        [6, 1, 'quadInOut'],
        [9, 1.03, 'quadInOut'],
        [12, 1, 'quadInOut'],
        [15, 1.03, 'quadInOut'],
        [18, 1, 'quadInOut'],
        [21, 1.03, 'quadInOut'],
        [24, 1, 'quadInOut'],
      ],
    },
  },
  { wrap: 'loop' },
);
