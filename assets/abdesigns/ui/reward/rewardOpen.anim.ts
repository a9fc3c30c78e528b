import { animation } from '../../../animation';

/**
 * The chest jumps up, then the ribbon unrolls. The button comes last, so that no early tap closes the unseen
 * rewards.
 */
export default animation(0.52, {
  'head/prize': {
    scale: [
      [0, 0.2],
      [0.3, 1, 'backOut'],
    ],
  },
  banner: {
    scaleX: [
      [0, 0],
      [0.15, 0],
      [0.37, 1, 'backOut'],
    ],
  },
  'foot/confirm': {
    scale: [
      [0, 0],
      [0.2, 0],
      [0.4, 1, 'backOut'],
    ],
  },
});
