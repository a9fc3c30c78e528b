import { animation } from '../../../../animation';
import { color } from '../../../../prefab';

export const SPARKS = 10;

interface Turn {
  /** Seconds for which the card lies face down after its flight. */
  wait: number;
  /** The card shakes before it turns. */
  shakes?: boolean;
  /** How much the card grows while it turns. */
  jump: number;
}

const HALF = 0.14;
const LENGTH = 3;

/** Turns a card over: until it is seen from its edge, then its face appears. */
export function turn({ wait, shakes = false, jump }: Turn) {
  const [half, done] = [wait + HALF, wait + 2 * HALF];
  const shiver = Array.from({ length: 10 }, (_, i) => {
    const at = wait * 0.35 + (i * wait * 0.62) / 10;
    return [at, (i % 2 ? 1 : -1) * (1 + i * 0.45)] as const;
  });
  return animation(LENGTH, {
    '': {
      angle: shakes ? [[0, 0], ...shiver, [wait, 0]] : [[0, 0]],
      scale: [
        [0, 1],
        [wait, shakes ? 1.06 : 1],
        [half, jump, 'quadOut'],
        [done + 0.18, 1, 'backOut'],
      ],
    },
    back: {
      active: [
        [0, true],
        [half, false],
      ],
      scaleX: [
        [0, 1],
        [wait, 1],
        [half, 0, 'quadIn'],
      ],
    },
    face: {
      active: [
        [0, false],
        [half, true],
      ],
      scaleX: [
        [0, 0],
        [half, 0],
        [done, 1, 'quadOut'],
      ],
    },
    flash: {
      scaleX: [
        [0, 0],
        [half, 0],
        [done, 1, 'quadOut'],
      ],
      opacity: [
        [0, 0],
        [half, 0],
        [half + 0.04, shakes ? 255 : 170],
        [done + 0.28, 0, 'quadOut'],
      ],
    },
  });
}

interface Light {
  /** The second at which the face appears. */
  at: number;
  tint: string;
  /** The opacity of the light that remains, from 0 to 255. */
  stays: number;
  rays?: boolean;
  /** The light grows before the card turns. */
  builds?: boolean;
  far: number;
}

/** Light in the colour of the card's quality, which bursts out behind the card. */
export function light({ at, tint, stays, rays = false, builds = false, far }: Light) {
  const tone = color(tint);
  const tinted = { Sprite: { color: [[0, tone] as const] } };
  const sparks = Object.fromEntries(
    Array.from({ length: SPARKS }, (_, i) => {
      const angle = (i / SPARKS) * 2 * Math.PI + (i % 3) * 0.2;
      const reach = far * (0.75 + (i % 4) * 0.14);
      const start = at + (i % 3) * 0.03;
      return [
        `spark${i}`,
        {
          ...tinted,
          x: [[start, 0] as const, [start + 0.6, Math.cos(angle) * reach, 'quartOut'] as const],
          y: [[start, 0] as const, [start + 0.6, Math.sin(angle) * reach, 'quartOut'] as const],
          scale: [[start, 1.2] as const, [start + 0.7, 0.2, 'quadIn'] as const],
          opacity: [
            [0, 0] as const,
            [start, 0] as const,
            [start + 0.02, 255] as const,
            [start + 0.45, 255] as const,
            [start + 0.7, 0] as const,
          ],
        },
      ];
    }),
  );
  return animation(LENGTH, {
    light: {
      ...tinted,
      opacity: [
        [0, 0],
        [at * 0.4, builds ? 60 : 0],
        [at, builds ? 200 : 0],
        [at + 0.08, 255],
        [at + 0.9, stays, 'quadOut'],
      ],
      scale: [
        [0, 0.5],
        [at, builds ? 0.85 : 0.6],
        [at + 0.14, 1.3, 'quadOut'],
        [at + 0.9, 0.66, 'quadInOut'],
      ],
    },
    ring: {
      ...tinted,
      opacity: [
        [0, 0],
        [at, 0],
        [at + 0.03, 255],
        [at + 0.45, 0, 'quadIn'],
      ],
      scale: [
        [0, 0.6],
        [at, 0.6],
        [at + 0.45, far / 62, 'quartOut'],
      ],
    },
    ...(rays && {
      rays: {
        ...tinted,
        opacity: [[0, 0] as const, [at, 0] as const, [at + 0.2, 255] as const, [at + 1.2, 60] as const],
        angle: [[0, 0] as const, [LENGTH, 40] as const],
        scale: [[0, 0.4] as const, [at, 0.4] as const, [at + 0.4, 1, 'backOut'] as const],
      },
    }),
    ...sparks,
  });
}
