import { animation } from '../../../animation';

/** The frame of a tip pulses while a reward can be taken. */
export default animation(
  1.2,
  {
    '': {
      opacity: [
        [0, 60],
        [0.6, 255],
        [1.2, 60],
      ],
    },
  },
  { wrap: 'loop' },
);
