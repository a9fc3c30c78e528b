import { animation } from '../../../../animation';

/** The treasure while the player's next floor is still far below. */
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
