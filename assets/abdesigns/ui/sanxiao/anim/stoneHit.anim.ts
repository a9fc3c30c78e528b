import { animation } from '../../../../animation';
import { flung } from '../../../../kit/fight/fling';

const LENGTH = 0.32;

/** A stone is hit but does not break. */
export default animation(
  LENGTH,
  {
    stone: {
      angle: [
        [0, 0],
        [0.05, -6],
        [0.1, 5],
        [0.16, -3],
        [0.22, 0],
      ],
      scale: [
        [0, 0.9],
        [0.1, 1.06, 'quadOut'],
        [0.22, 1],
      ],
    },
    ...flung({ count: 6, from: 20, to: 340, reach: [20, 58], length: LENGTH, fall: 20, scale: 0.34 }),
  },
  { events: [[0.06, 'updateGridType']] },
);
