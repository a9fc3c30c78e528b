import { animation } from '../../../animation';

/** The ring around the next pass pulses. */
export default animation(
  1.8,
  {
    '': {
      scale: [
        [0, 0.92],
        [0.9, 1.06, 'quadInOut'],
        [1.8, 0.92, 'quadInOut'],
      ],
    },
  },
  { wrap: 'loop' },
);
