import { animation } from '../../../animation';

/** The bubble appears on the right (1) or on the left (-1). */
export const buffBubbleClip = (side: number) =>
  animation(1, {
    Node: {
      x: [[0, side * 46]],
      y: [
        [0, 0],
        [0.14, 26, 'backOut'],
        [1, 40],
      ],
      opacity: [
        [0, 255],
        [0.8, 255],
        [1, 0],
      ],
    },
  });
