import { animation } from '../../../animation';
import { color } from '../../../prefab';

const GOLD = { Sprite: { color: [[0, color('#FFE08A')] as const] } };

/** A prayer rises as light, and light from above answers. */
export default animation(
  1.3,
  {
    orb: {
      ...GOLD,
      y: [
        [0, -420],
        [0.7, 120, 'quadInOut'],
      ],
      scale: [
        [0, 0.2],
        [0.7, 1.1, 'quadIn'],
        [0.95, 8, 'quadOut'],
      ],
      opacity: [
        [0, 0],
        [0.15, 255],
        [0.8, 255],
        [1.25, 0],
      ],
    },
    ring: {
      ...GOLD,
      scale: [
        [0, 0.4],
        [0.7, 0.4],
        [1.2, 8, 'quartOut'],
      ],
      opacity: [
        [0, 0],
        [0.7, 0],
        [0.74, 255],
        [1.2, 0],
      ],
    },
  },
  { events: [[1.3, 'animComplete']] },
);
