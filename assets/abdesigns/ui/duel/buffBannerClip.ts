import { animation } from '../../../animation';

/** The banner comes in from the left (1) or the right (-1), stays for a moment, and fades. */
export const buffBannerClip = (way: number) =>
  animation(1.1, {
    ground: { x: [[0, 0]] },
    '': {
      opacity: [
        [0, 0],
        [0.1, 255],
        [0.85, 255],
        [1.1, 0],
      ],
      scale: [
        [0, 0.7],
        [0.14, 1, 'backOut'],
      ],
      angle: [
        [0, 6 * way],
        [0.14, 0, 'quadOut'],
      ],
    },
  });
