import { box, clip, disc, fade, fadeAcross, fadeBetween, line, outline, oval, path } from '../../art';
import { gold, ink } from '../colours';
import { faint, goldWire } from '../draw/fills';
import { put, type Tones } from './put';

/*
 * Parts of buildings. Each part has the middle of its foot at (0, 0).
 */

export const roofs = {
  coral: ['#FF9C7C', '#DB4E42', '#8E2A38'],
  teal: ['#6FD6C8', '#1F8B96', '#0F4F68'],
  blue: ['#8FC9F7', '#3E7CC8', '#234A8C'],
  violet: ['#C9A2F2', '#7C4FBE', '#472A7E'],
  gold: ['#FFE48A', '#EFA12E', '#A4561A'],
  green: ['#B4E07C', '#4E9E4A', '#23603C'],
} satisfies Record<string, Tones>;

/** A roof with raised eaves. Its eaves lie at the foot; `ridge` is the share of the width that the ridge takes. */
export function roof(width: number, height: number, tones: Tones, ridge = 0.5): string {
  const eaves = width / 2;
  const top = (width * ridge) / 2;
  const slope = `M${-eaves}-9Q${-eaves * 0.72}-4 ${-top} ${-height}`;
  const shape =
    `${slope}H${top}Q${eaves * 0.72}-4 ${eaves}-9Q${eaves * 0.86} 7 ${eaves * 0.7} 8` +
    `H${-eaves * 0.7}Q${-eaves * 0.86} 7 ${-eaves}-9Z`;
  const light = `${slope}H${-top * 0.2}Q${-eaves * 0.4}-4 ${-eaves * 0.5} 8Z`;
  const edge = `M${-eaves}-6Q${-eaves * 0.8} 5 ${-eaves * 0.7} 5H${eaves * 0.7}Q${eaves * 0.8} 5 ${eaves}-6`;
  const covering =
    line(tiles(eaves, top, height), tones[2], 2.4, faint(0.55)) +
    path(light, '#fff', faint(0.2)) +
    line(edge, gold.light, 5);
  return (
    path(
      `M${-eaves * 0.8} 6H${eaves * 0.8}L${eaves * 0.66} 17H${-eaves * 0.66}Z`,
      '#4A2236',
      outline(ink, 3.5),
    ) +
    path(shape, fadeBetween([0, -height, 0, 8], ...tones), outline(ink, 4)) +
    `<g ${clip(path(shape, ink))}>${covering}</g>` +
    path(ridgeOf(top, height), goldWire, outline(ink, 3.2))
  );
}

function tiles(eaves: number, top: number, height: number): string {
  const rows = Math.round((eaves * 2) / 15);
  const row = (i: number) => {
    const side = (i / rows) * 2 - 1;
    const [from, bend, to] = [side * top, side * eaves * 0.62, side * eaves * 0.92].map((x) => x.toFixed(1));
    return `M${from} ${-height}Q${bend} ${-height * 0.35} ${to} 8`;
  };
  return Array.from({ length: rows - 1 }, (_, i) => row(i + 1)).join('');
}

/** The golden beam on top, with curled ends. */
const ridgeOf = (top: number, height: number) =>
  `M${-top - 11} ${-height - 12}Q${-top - 8} ${-height - 2} ${-top + 3} ${-height - 5}H${top - 3}` +
  `Q${top + 8} ${-height - 2} ${top + 11} ${-height - 12}Q${top + 13} ${-height + 5} ${top} ${-height + 5}` +
  `H${-top}Q${-top - 13} ${-height + 5} ${-top - 11} ${-height - 12}Z`;

/** A lit window; `y` is its upper edge. */
export const glazing = (x: number, y: number, width: number, height: number) =>
  box(x - width / 2, y, width, height, width * 0.2, '#6A2E3A', outline(ink, 3)) +
  box(x - width / 2 + 3, y + 3, width - 6, height - 6, width * 0.12, fade('#FFF3B0', '#FFB347')) +
  line(
    `M${x} ${y + 3}V${y + height - 3}M${x - width / 2 + 3} ${y + height * 0.5}H${x + width / 2 - 3}`,
    '#8A3E3A',
    2.4,
  );

export const door = (width: number, height: number) => {
  const arch = (inset: number, spring: number) => {
    const [half, top] = [width / 2 - inset, inset === 0 ? height : height - 6];
    return `M${-half} 0V${-height * spring}Q${-half} ${-top} 0 ${-top}Q${half} ${-top} ${half} ${-height * spring}V0Z`;
  };
  return path(arch(0, 0.6), gold.middle, outline(ink, 3.2)) + path(arch(5, 0.58), fade('#5A2433', '#FFB54A'));
};

export const wall = (
  width: number,
  height: number,
  tones: readonly [string, string] = ['#FFF6E0', '#E9CFA8'],
) =>
  box(-width / 2, -height, width, height, 3, fade(...tones), outline(ink, 3.8)) +
  box(width * 0.26, -height + 2, width * 0.24 - 2, height - 4, 0, '#7A4A6A', faint(0.16)) +
  box(-width / 2 + 2, -height + 2, width - 4, 9, 0, '#7A4A6A', faint(0.28));

type Paint = readonly [string, string];
const LACQUER: Paint = ['#F27A5E', '#B53A3E'];

export const posts = (places: readonly number[], height: number, paint: Paint = LACQUER) =>
  places.map((x) => box(x - 5, -height, 10, height, 2, fadeAcross(...paint), outline(ink, 3))).join('');

/** The stone step under a building. */
export const step = (width: number, height = 16) =>
  oval(0, 4, width / 2 + 16, 13, ink, faint(0.26)) +
  path(
    `M${-width / 2 - 8} ${-height}H${width / 2 + 8}L${width / 2 + 14} 4H${-width / 2 - 14}Z`,
    fade('#FFF3DC', '#C9AE9A'),
    outline(ink, 3.6),
  ) +
  box(-width / 2 - 7, -height + 1.5, width + 14, 4, 0, '#fff', faint(0.6));

/** A flag on a pole, as high as its pole. */
export const banner = (x: number, height: number, cloth: Paint) =>
  put(
    x,
    0,
    box(-2.5, -height, 5, height, 2, '#8A5A3C', outline(ink, 2.6)) +
      disc(0, -height - 4, 5, goldWire, outline(ink, 2.6)) +
      path(
        `M3 ${-height + 6}H34V${-height + 50}L18.5 ${-height + 40}L3 ${-height + 50}Z`,
        fade(...cloth),
        outline(ink, 3),
      ) +
      path(`M18.5 ${-height + 14}l6 9l-6 9l-6-9Z`, gold.light),
  );
