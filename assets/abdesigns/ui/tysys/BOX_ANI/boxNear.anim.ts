import { animation } from '../../../../animation';

/** The treasure while the player fights for the floor below it. */
export default animation(
  2,
  {
    light: {
      opacity: [
        [0, 70],
        [1, 150],
        [2, 70],
      ],
    },
  },
  { wrap: 'loop' },
);
