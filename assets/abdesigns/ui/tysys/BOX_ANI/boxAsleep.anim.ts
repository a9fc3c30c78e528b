import { animation } from '../../../../animation';

/** Nobody has come near it yet. */
export default animation(
  2,
  {
    light: {
      opacity: [
        [0, 0],
        [1, 0],
        [2, 0],
      ],
    },
  },
  { wrap: 'loop' },
);
