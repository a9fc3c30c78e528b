import { animation } from '../../../../animation';

/** The swords move for a moment to invite to a fight, then rest. */
export default animation(
  1.6,
  {
    '': {
      scale: [
        [0, 1],
        [0.2, 1.22, 'quadOut'],
        [0.45, 1, 'backOut'],
        [1.6, 1],
      ],
    },
  },
  { wrap: 'loop' },
);
