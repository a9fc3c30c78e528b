import { animation } from '../../../animation';

/** Light turns slowly behind a prize. */
export default animation(
  48,
  {
    '': {
      angle: [
        [0, 0],
        [48, -360],
      ],
    },
  },
  { wrap: 'loop' },
);
