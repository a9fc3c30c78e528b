import { animation } from '../../../../animation';

/** A box that can be opened hops in its light. */
export default animation(
  1.2,
  {
    light: {
      angle: [
        [0, 0],
        [1.2, -60],
      ],
      opacity: [
        [0, 150],
        [0.6, 255],
        [1.2, 150],
      ],
    },
  },
  { wrap: 'loop' },
);
