import { color } from '../../../../prefab';
import { animation } from '../../../../animation';

/** Shakes the power of the weaker side until code stops the clip. */
export default animation(
  0.6,
  {
    Label: {
      angle: [
        [0, 0],
        [0.06, 5],
        [0.18, -5],
        [0.3, 4],
        [0.4, 0],
        [0.6, 0],
      ],
      Label: {
        color: [
          [0, color('#FF8A70')],
          [0.6, color('#FF8A70')],
        ],
      },
    },
  },
  { wrap: 'loop' },
);
