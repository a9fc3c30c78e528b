import { animation } from '../../../animation';

/** Light that grows and fades repeatedly. */
export default animation(
  1.8,
  {
    light: {
      opacity: [
        [0, 90],
        [0.9, 230],
        [1.8, 90],
      ],
    },
  },
  { wrap: 'loop' },
);
