import { animation } from '../../../../animation';

/** As long as a finger is there. */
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
