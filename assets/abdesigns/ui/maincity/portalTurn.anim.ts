import { animation } from '../../../animation';

/** The light in a portal turns. */
export default animation(
  9,
  {
    '': {
      angle: [
        [0, 0],
        [9, -360],
      ],
    },
  },
  { wrap: 'loop' },
);
