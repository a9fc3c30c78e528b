import { animation } from '../../../../animation';

/** The floor below it is being fought for. */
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
