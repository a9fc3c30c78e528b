import { animation } from '../../../../animation';

/** The dome over a protected workshop pulses slightly. */
export default animation(
  2.4,
  {
    '': {
      opacity: [
        [0, 170],
        [1.2, 255, 'quadInOut'],
        [2.4, 170, 'quadInOut'],
      ],
    },
  },
  { wrap: 'loop' },
);
