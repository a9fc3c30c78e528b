import { animation } from '../../../animation';

const LENGTH = 3.2;

/** The sparks twinkle one after the other. */
const twinkle = (at: number) =>
  ({
    opacity: [
      [0, 0],
      [at, 0],
      [at + 0.25, 255, 'quadOut'],
      [at + 0.7, 0, 'quadIn'],
    ],
    scale: [
      [at, 0.3],
      [at + 0.25, 1, 'quadOut'],
      [at + 0.7, 0.4, 'quadIn'],
    ],
    angle: [
      [at, 0],
      [at + 0.7, 60],
    ],
  }) as const;

export default animation(
  LENGTH,
  {
    head: {
      scale: [
        [0, 1],
        [LENGTH / 2, 1.07, 'quadInOut'],
        [LENGTH, 1, 'quadInOut'],
      ],
    },
    spark0: twinkle(0.2),
    spark1: twinkle(1.1),
    spark2: twinkle(2),
  },
  { wrap: 'loop' },
);
