import { animation } from '../../../../animation';

/** Pulses as long as a finger touches the cell. */
export default animation(
  0.8,
  {
    '': { opacity: [[0, 255]] },
    ring: {
      scale: [
        [0, 0.98],
        [0.4, 1.05, 'quadInOut'],
        [0.8, 0.98, 'quadInOut'],
      ],
    },
  },
  { wrap: 'loop' },
);
