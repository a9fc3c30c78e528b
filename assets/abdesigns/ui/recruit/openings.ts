import type { ClipEvent } from '../../../../src/engine/clips/ClipData';
import { animation, type Tracks } from '../../../animation';
import { color } from '../../../prefab';
import { gateAt } from './place';

/* The animations of the gate that opens, and the places of the summoned heroes. */

type Place = readonly [x: number, y: number, scale?: number];

const row = (y: number, ...xs: number[]): Place[] => xs.map((x) => [x, y]);
/** The places in the order in which heroes appear. The last one is in the middle and larger. */
export const PLACES: readonly Place[] = [
  ...row(362, -261, -87, 87, 261),
  ...row(96, -240, 240),
  ...row(-182, -174, 0, 174),
  [0, 100, 1.24],
];
export const ALONE: Place = [0, 120, 1.75];

const [gateX, gateY] = gateAt;
const FLIGHT = 0.3;
const LENGTH = 6;
/** Seconds until the sound of a summons is at its height. */
const SOUND_RISES = 0.7;

interface Opening {
  ten: boolean;
  legend: boolean;
}

/** The scale of the background while the gate rumbles: large enough to leave no gap at the screen's edges. */
const swelling = (burst: number) =>
  [
    [0, 1],
    [0.3, 1.03],
    [burst + 0.05, 1.03],
    [burst + 0.25, 1],
  ] as const;

/**
 * Light gathers in the gate and bursts, then the cards fly out. With a legendary hero all light is golden, and the
 * animation takes longer.
 */
export function opening({ ten, legend }: Opening) {
  const burst = legend ? 1.35 : 0.75;
  const first = burst + 0.12;
  const tint = { Sprite: { color: [[0, color(legend ? '#FFD45A' : '#BFF4FF')] as const] } };
  const places = ten ? PLACES.map((place, i) => [i + 1, place] as const) : [[11, ALONE] as const];
  const timeOf = (i: number) => first + i * 0.11 + (i === PLACES.length - 1 ? 0.35 : 0);
  const events: ClipEvent[] = [
    [burst - SOUND_RISES, 'playAgain'],
    ...places.map(([index], i): ClipEvent => [timeOf(i), `a${index}`]),
  ];
  const rumble = Array.from({ length: legend ? 16 : 0 }, (_, i) => {
    const at = 0.3 + (i * (burst - 0.3)) / 16;
    return [at, (i % 2 ? 1 : -1) * (2 + i * 0.5)] as const;
  });
  return animation(
    LENGTH,
    {
      place: { x: [[0, 0], ...rumble, [burst + 0.05, 0]], scale: legend ? swelling(burst) : [[0, 1]] },
      gather0: gather(0, burst, tint),
      gather1: gather(burst * 0.34, burst, tint),
      gather2: gather(burst * 0.62, burst, tint),
      orb: {
        ...tint,
        scale: [
          [0, 0.3],
          [burst * 0.9, 2.3, 'quadIn'],
          [burst, 2, 'quadIn'],
          [burst + 0.25, 9, 'quadOut'],
        ],
        opacity: [
          [0, 0],
          [burst * 0.5, 190],
          [burst, 255],
          [burst + 0.4, 0, 'quadOut'],
        ],
      },
      beam: {
        ...tint,
        opacity: [
          [0, 0],
          [burst - 0.12, 0],
          [burst, 255],
          [burst + 0.7, legend ? 70 : 0, 'quadOut'],
        ],
        scaleX: [
          [0, 0.1],
          [burst - 0.12, 0.1],
          [burst + 0.1, 1.5, 'quadOut'],
          [burst + 0.7, legend ? 1.2 : 0.5],
        ],
      },
      flash: {
        opacity: [
          [0, 0],
          [burst - 0.03, 0],
          [burst + 0.02, legend ? 255 : 200],
          [burst + 0.4, 0, 'quadOut'],
        ],
      },
      veil: {
        opacity: [
          [0, 0],
          [burst, 0],
          [burst + 0.35, 255],
        ],
      },
      rays: {
        ...tint,
        opacity: [
          [0, 0],
          [burst, 0],
          [burst + 0.5, legend ? 120 : 70],
        ],
        angle: [
          [0, 0],
          [LENGTH, 36],
        ],
      },
      ...Object.fromEntries(places.map(([index, place], i) => [`card${index}`, flight(timeOf(i), place)])),
      ...Object.fromEntries(places.map(([index], i) => [`card${index}/name`, appearing(timeOf(i) + 0.75)])),
    },
    { events },
  );
}

/** A ring of light that shrinks into the gate. */
function gather(from: number, burst: number, tint: object) {
  const end = Math.min(from + burst * 0.55, burst);
  return {
    ...tint,
    scale: [
      [from, 5.2],
      [end, 0.4, 'quadIn'],
    ] as const,
    angle: [
      [from, 0],
      [end, 160],
    ] as const,
    opacity: [
      [0, 0],
      [from, 0],
      [from + 0.1, 200],
      [end - 0.02, 255],
      [end, 0],
    ] as const,
  };
}

const flight = (at: number, [x, y, scale = 1]: Place) => ({
  x: [
    [at, gateX],
    [at + FLIGHT, x, 'quadOut'],
  ] as const,
  y: [
    [at, gateY],
    [at + FLIGHT, y, 'quadOut'],
  ] as const,
  scale: [
    [at, 0.15],
    [at + FLIGHT, scale, 'quadOut'],
  ] as const,
  angle: [
    [at, x >= 0 ? 200 : -200],
    [at + FLIGHT, 0, 'quadOut'],
  ] as const,
});

const appearing = (at: number) => ({
  opacity: [
    [0, 0],
    [at, 0],
    [at + 0.2, 255],
  ] as const,
});

/** The final state of the animation, for players who skip it. */
export const shown = animation(LENGTH, {
  place: { x: [[0, 0]], scale: [[0, 1]] },
  veil: { opacity: [[0, 255]] },
  rays: {
    opacity: [[0, 110]],
    angle: [
      [0, 0],
      [LENGTH, 36],
    ],
  },
  ...Object.fromEntries(
    ['gather0', 'gather1', 'gather2', 'orb', 'beam', 'flash'].map((name) => [
      name,
      { opacity: [[0, 0]] as const },
    ]),
  ),
  ...Object.fromEntries<Tracks>(
    [...PLACES, ALONE].flatMap(([x, y, scale = 1], i) => [
      [
        `card${i + 1}`,
        {
          x: [[0, x]] as const,
          y: [[0, y]] as const,
          scale: [[0, scale]] as const,
          angle: [[0, 0]] as const,
        },
      ],
      [`card${i + 1}/name`, appearing(0.6)],
    ]),
  ),
});
