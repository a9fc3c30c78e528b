import { animation } from '../../../../animation';
import { flung } from '../../../../kit/fight/fling';

const LENGTH = 0.4;

/** A stone breaks and frees its piece. */
export default animation(
  LENGTH,
  {
    stone: {
      scale: [
        [0, 1],
        [0.08, 1.12, 'quadOut'],
      ],
      opacity: [
        [0, 255],
        [0.07, 255],
        [0.14, 0],
        [LENGTH, 0],
      ],
    },
    ...flung({ count: 6, from: 20, to: 340, reach: [16, 96], length: LENGTH, fall: 50, scale: 0.55 }),
  },
  { events: [[0.39, 'updateGridType']] },
);
