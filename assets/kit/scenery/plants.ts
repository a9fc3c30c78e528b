import { box, disc, fade, fadeAcross, fadeBetween, group, line, outline, oval, path } from '../../art';
import { ink } from '../colours';
import { faint } from '../draw/fills';
import type { Tones } from './put';

/*
 * Plants. A tree of scale 1 is 100 high.
 */

type Round = readonly [x: number, y: number, radius: number];

/** Several discs with one common outline. */
export const blob = (discs: readonly Round[], fill: string, width: number, colour = ink) =>
  discs.map(([x, y, r]) => disc(x, y, r + width, colour)).join('') +
  discs.map(([x, y, r]) => disc(x, y, r, fill)).join('');

export const leaves = {
  green: ['#B7E56F', '#57A94B', '#2C7546'],
  red: ['#FFC08A', '#EE6A45', '#A5303C'],
  yellow: ['#FFEFA0', '#F4B23A', '#B8621F'],
  orange: ['#FFD88A', '#EF8D3A', '#A84A26'],
} satisfies Record<string, Tones>;

const CROWN: readonly Round[] = [
  [-22, -42, 19],
  [22, -42, 19],
  [0, -38, 20],
  [-13, -62, 20],
  [14, -62, 19],
  [0, -78, 18],
];
const SPECKS: readonly Round[] = [
  [-28, -48, 8],
  [-18, -70, 9],
  [-5, -86, 8],
  [8, -66, 6],
  [-6, -50, 7],
  [14, -47, 6],
];
const specks = (places: readonly Round[], flatness: number, light: string, alpha: number) =>
  places.map(([x, y, r]) => oval(x, y, r, r * flatness, light, faint(alpha))).join('');

export const tree = (tones: Tones = leaves.green, light = '#E9FF9C') =>
  oval(0, 0, 34, 8, ink, faint(0.28)) +
  path('M-7 0Q-4-16-6-36H6Q4-16 8 0Z', '#8A5A3C', outline(ink, 3.5)) +
  blob(CROWN, fadeBetween([0, -100, 0, -18], ...tones), 3.5) +
  specks(SPECKS, 0.7, light, 0.45);

export const pine = (tones: Tones = ['#7CC48C', '#2E7F62', '#17504E']) => {
  const tier = (i: number) => {
    const [half, y] = [32 - i * 7, -12 - i * 22];
    const shape =
      `M${-half} ${y}Q${-half * 0.4} ${y - 12} 0 ${y - 40}Q${half * 0.4} ${y - 12} ${half} ${y}` +
      `Q0 ${y + 9} ${-half} ${y}Z`;
    const light = `M${-half * 0.62} ${y - 4}Q${-half * 0.3} ${y - 14}-3 ${y - 30}`;
    return path(shape, fade(...tones), outline(ink, 3.2)) + line(light, '#D6FFD0', 3, faint(0.4));
  };
  return (
    oval(0, 0, 26, 7, ink, faint(0.28)) +
    box(-5, -16, 10, 16, 2, '#7A4E38', outline(ink, 3)) +
    [0, 1, 2].map(tier).join('')
  );
};

const BUSH: readonly Round[] = [
  [-16, -9, 12],
  [0, -14, 15],
  [17, -9, 11],
];

export const bush = (top = '#A9DB69', foot = '#4C9B48') =>
  blob(BUSH, fadeBetween([0, -30, 0, 2], top, foot), 3) +
  BUSH.map(([x, y, r]) => disc(x - r * 0.18, y - r * 0.22, r * 0.62, '#F2FFB0', faint(0.2))).join('');

const frond = (turn: number, long: number) =>
  group(
    0,
    -92,
    path(
      `M0 0Q${long * 0.4}-22 ${long} 10Q${long * 0.5} 2 0 9Z`,
      fade('#B7E56F', '#3C9A5C', '#1C6450'),
      outline(ink, 3.2),
    ),
    { turn },
  );
/** A palm, 100 high. */
export const palm = () =>
  oval(0, 0, 24, 7, ink, faint(0.28)) +
  path('M-7 0Q-12-46 2-94L10-92Q2-44 9 0Z', fadeAcross('#E0A872', '#8E5A3C'), outline(ink, 3.4)) +
  line('M-7-18h13M-8-36h12M-5-54h11M-1-72h9', '#6E3E2E', 2.6, faint(0.6)) +
  group(
    5,
    0,
    [-204, -166, -14, 24, -66, -116].map((turn) => frond(turn, Math.abs(turn + 90) < 40 ? 38 : 52)).join(''),
  ) +
  disc(0, -86, 6, '#B9651B', outline(ink, 2.6)) +
  disc(12, -84, 6, '#8E4A2A', outline(ink, 2.6));

export const cactus = (tones: Tones = ['#B4DC6C', '#5CA458', '#2C6C54']) => {
  const body = 'M-22-34Q-34-34-34-50V-56M22-22Q36-22 36-42V-52M0-4V-74';
  return (
    oval(0, 0, 24, 7, ink, faint(0.28)) +
    line(body, ink, 24) +
    line('M-22-34H0M22-22H0', ink, 20) +
    line(body, tones[1], 17) +
    line('M-22-34H0M22-22H0', tones[1], 13) +
    line('M-4-10V-72M-36-48V-55M32-40V-50', tones[0], 4) +
    disc(2, -84, 7, '#F48AB0', outline(ink, 3))
  );
};

/** A tree without leaves. */
export const bareTree = (light = '#8C7CA8', dark = '#4C3C6C') => {
  const wood = 'M0-2V-50M0-26L-24-52V-66M0-40L20-62L34-66M20-62V-80M0-50L-10-84';
  return (
    oval(0, 0, 26, 7, ink, faint(0.28)) + line(wood, ink, 14) + line(wood, dark, 7.4) + line(wood, light, 2.6)
  );
};

/** A mushroom as high as a bush. */
export const mushroom = (top = '#F48A9C', foot = '#A43C6C') =>
  oval(0, 1, 18, 5, ink, faint(0.28)) +
  path('M-7 0L-5-18H5L7 0Z', fade('#FFF6E0', '#D8BCA8'), outline(ink, 3)) +
  path('M-24-14Q-22-38 0-38Q22-38 24-14Q0-6-24-14Z', fade(top, foot), outline(ink, 3)) +
  specks(
    [
      [-11, -22, 4],
      [4, -28, 5],
      [14, -18, 3.4],
    ],
    0.8,
    '#FFF6E0',
    0.9,
  );

export const tuft = (x: number, y: number, size: number, colour: string) =>
  line(
    `M${x - 5 * size} ${y - 7 * size}L${x - 2 * size} ${y}L${x} ${y - 10 * size}` +
      `L${x + 2 * size} ${y}L${x + 6 * size} ${y - 6 * size}`,
    colour,
    2.2 * size,
  );

export const flower = (x: number, y: number, colour: string) =>
  disc(x, y, 4.2, ink) + disc(x, y, 2.9, colour);

/** A lotus leaf on the water, with or without its flower. */
export const lotus = (hasFlower = true) =>
  oval(0, 3, 24, 9, '#0B3F57', faint(0.3)) +
  path(
    'M-24 0A24 9 0 1 0 4-9L0 0L14-7A24 9 0 0 1 24 1A24 9 0 0 1-24 0Z',
    fade('#9FDB7A', '#3E9A62'),
    outline(ink, 2.6),
  ) +
  (hasFlower
    ? path(
        'M-2-6Q-18-10-16-20Q-8-19-2-6Q-11-20-2-28Q7-20-2-6Q4-19 12-20Q14-10-2-6Z',
        fade('#FFF2F6', '#FF8FB4'),
        outline(ink, 2.4),
      )
    : '');

const BLOSSOMS: readonly Round[] = [
  [-64, -92, 34],
  [64, -94, 34],
  [-30, -78, 32],
  [32, -78, 32],
  [-42, -130, 36],
  [40, -132, 36],
  [0, -112, 38],
  [0, -158, 34],
];
const PETALS: readonly Round[] = [
  [-74, -106, 13],
  [-52, -148, 14],
  [-10, -176, 13],
  [30, -150, 12],
  [-22, -124, 12],
  [56, -110, 12],
  [6, -132, 9],
  [-36, -94, 10],
];
const WISHES = [
  [-58, -58],
  [-28, -48],
  [30, -48],
  [62, -60],
  [4, -74],
] as const;

/** The great blossoming tree on which players hang wishes. */
export const wishTree = () =>
  oval(0, 2, 84, 16, ink, faint(0.25)) +
  oval(0, -2, 56, 15, fade('#FFF3DC', '#C9AE9A'), outline(ink, 3.6)) +
  oval(0, -3, 44, 10, '#8A6A4A', outline(ink, 2.4)) +
  path(
    'M-24 2Q-10-24-14-50L-44-84L-34-90L-6-64L4-96L14-94L12-60L40-88L48-80L18-46Q14-20 28 2Q12-6 2 4Q-10-6-24 2Z',
    fadeAcross('#B97850', '#6E4038'),
    outline(ink, 4),
  ) +
  blob(BLOSSOMS, fadeBetween([0, -190, 0, -50], '#FFE0EC', '#FF9CC0', '#C8568E'), 4) +
  specks(PETALS, 0.66, '#FFF4F8', 0.6) +
  WISHES.map(
    ([x, y], i) =>
      line(`M${x} ${y - 14}V${y}`, ink, 2.2) +
      box(x - 5, y, 10, 19, 2, i % 2 ? '#FFDB6B' : '#F03A32', outline(ink, 2.4)),
  ).join('');
