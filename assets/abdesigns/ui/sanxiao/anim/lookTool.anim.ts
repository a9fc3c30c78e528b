import { animation } from '../../../../animation';

const TAPS = [0.4, 1.4, 2.4, 3.4];

/** A finger taps the organ a few times. */
export default animation(4.6, {
  Node: {
    opacity: [
      [0, 0],
      [0.25, 255],
      [4.3, 255],
      [4.6, 0],
    ],
  },
  'Node/finger': {
    scale: TAPS.flatMap((at) => [
      [at, 1] as const,
      [at + 0.16, 0.84, 'quadOut'] as const,
      [at + 0.4, 1] as const,
    ]),
  },
});
