import { animation } from '../../../animation';

/** The icon bounces once and disappears. */
export default animation(0.2, {
  assetItem: {
    scale: [
      [0, 1],
      [0.08, 1.35, 'quadOut'],
      [0.2, 0.2],
    ],
    opacity: [
      [0, 255],
      [0.08, 255],
      [0.2, 0],
    ],
  },
});
