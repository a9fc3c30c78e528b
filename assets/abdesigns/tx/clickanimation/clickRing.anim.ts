import { animation } from '../../../animation';

const LENGTH = 0.38;

/** Sparks that fly from the ring in five directions. */
const sparks = Array.from({ length: 5 }, (_, i) => {
  const angle = (i / 5) * 2 * Math.PI + Math.PI / 2;
  const at = (reach: number) => [Math.cos(angle) * reach, Math.sin(angle) * reach] as const;
  const [from, to] = [at(14), at(58)];
  return [
    `Node/spark${i}`,
    {
      x: [
        [0, from[0]],
        [LENGTH, to[0], 'quadOut'],
      ],
      y: [
        [0, from[1]],
        [LENGTH, to[1], 'quadOut'],
      ],
      scale: [
        [0, 1],
        [LENGTH, 0],
      ],
    },
  ] as const;
});

export default animation(LENGTH, {
  Node: {
    opacity: [
      [0, 255],
      [0.2, 255],
      [LENGTH, 0],
    ],
  },
  'Node/ring': {
    scale: [
      [0, 0.2],
      [LENGTH, 1, 'quadOut'],
    ],
  },
  ...Object.fromEntries(sparks),
});
