import { animation } from '../../../animation';

/** The bubble pops up beside its fighter, on the right (1) or on the left (-1), where it hides neither of the two. */
export const buffBubbleClip = (side: number) =>
  animation(1, {
    Node: {
      x: [
        [0, side * 70],
        [0.12, side * 108, 'backOut'],
      ],
      scale: [
        [0, 1.3],
        [0.12, 1, 'quadOut'],
      ],
      opacity: [
        [0, 255],
        [0.85, 255],
        [1, 0],
      ],
    },
  });
