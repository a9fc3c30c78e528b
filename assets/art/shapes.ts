import { define } from './definitions';

/*
 * Functions that return shapes as SVG text. Lengths are in design units, with y downwards. `more` adds further
 * attributes.
 */

const short = (value: number) => +value.toFixed(2);

export const box = (x: number, y: number, w: number, h: number, round: number, fill: string, more = '') =>
  `<rect x="${short(x)}" y="${short(y)}" width="${short(w)}" height="${short(h)}" rx="${short(round)}" ${paint(fill, more)}/>`;

export const disc = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${short(x)}" cy="${short(y)}" r="${short(radius)}" ${paint(fill, more)}/>`;

export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${short(x)}" cy="${short(y)}" rx="${short(rx)}" ry="${short(ry)}" ${paint(fill, more)}/>`;

export const path = (d: string, fill = 'none', more = '') => `<path d="${d}" ${paint(fill, more)}/>`;

/**
 * Returns the attributes of a shape. A shape that is only filled or only outlined gets its opacity with the colour:
 * it looks the same, and the browser needs no layer for it, which would cost more than the shape itself.
 */
function paint(fill: string, more: string): string {
  const isOutlined = /\bstroke="/.test(more);
  const faint = isOutlined ? (fill === 'none' ? 'stroke-opacity' : 'opacity') : 'fill-opacity';
  return `fill="${fill}" ${more.replace(/(?<![\w-])opacity(?==)/, faint)}`;
}

/** A stroke with round ends. */
export const line = (d: string, colour: string, width: number, more = '') =>
  path(d, 'none', `${outline(colour, width)} stroke-linecap="round" ${more}`);

/** Attributes that outline a shape. */
export const outline = (colour: string, width: number) =>
  `stroke="${colour}" stroke-width="${short(width)}" stroke-linejoin="round"`;

interface Placing {
  scale?: number | readonly [x: number, y: number];
  /** Rotation in degrees, clockwise. */
  turn?: number;
}

/** Scales shapes, then turns and moves them. */
export function group(
  x: number,
  y: number,
  shapes: string,
  { scale = 1, turn = 0 }: Placing = {},
  more = '',
) {
  const steps = [`translate(${short(x)} ${short(y)})`];
  if (turn !== 0) steps.push(`rotate(${turn})`);
  if (scale !== 1) steps.push(`scale(${[scale].flat().join(' ')})`);
  return `<g transform="${steps.join(' ')}" ${more}>${shapes}</g>`;
}

/** A colour of a gradient, or a list of its position from 0 to 1, its colour and its alpha. */
export type Stop = string | readonly [at: number, colour: string, alpha?: number];

const stops = (list: readonly Stop[]) =>
  list
    .map((stop, i) => {
      const even = list.length > 1 ? short(i / (list.length - 1)) : 0;
      const [at, colour, alpha] = typeof stop === 'string' ? ([even, stop] as const) : stop;
      return `<stop offset="${at}" stop-color="${colour}"${alpha === undefined ? '' : ` stop-opacity="${alpha}"`}/>`;
    })
    .join('');

type Ends = readonly [x1: number, y1: number, x2: number, y2: number];

const linear = (list: readonly Stop[], [x1, y1, x2, y2]: Ends, units = '') =>
  define(
    (id) =>
      `<linearGradient id="${id}" x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"${units}>${stops(list)}</linearGradient>`,
  );

/** A gradient from the top of the shape to its bottom. */
export const fade = (...list: Stop[]) => linear(list, [0, 0, 0, 1]);
/** A gradient from the left of the shape to its right. */
export const fadeAcross = (...list: Stop[]) => linear(list, [0, 0, 1, 0]);
/** A gradient between two points of the drawing, independent of the shape's size. */
export const fadeBetween = (ends: Ends, ...list: Stop[]) =>
  linear(list, ends, ' gradientUnits="userSpaceOnUse"');

interface Glow {
  /** The middle, as shares of the shape. */
  at?: readonly [x: number, y: number];
  radius?: number;
}

/** A gradient from the middle of the shape outwards. */
export const glow = ({ at = [0.5, 0.5], radius = 0.5 }: Glow, ...list: Stop[]) =>
  define(
    (id) =>
      `<radialGradient id="${id}" cx="${at[0]}" cy="${at[1]}" r="${radius}">${stops(list)}</radialGradient>`,
  );

/** An attribute that blurs a shape. */
export const blur = (deviation: number) =>
  `filter="${define(
    (id) =>
      `<filter id="${id}" x="-60%" y="-60%" width="220%" height="220%"><feGaussianBlur stdDeviation="${deviation}"/></filter>`,
  )}"`;

/** An attribute that clips a shape to the given shapes. */
export const clip = (shapes: string) =>
  `clip-path="${define((id) => `<clipPath id="${id}">${shapes}</clipPath>`)}"`;

/** A fill that repeats a drawing every `w` x `h`. */
export const pattern = (w: number, h: number, shapes: string, transform = '') =>
  define(
    (id) =>
      `<pattern id="${id}" width="${w}" height="${h}" patternUnits="userSpaceOnUse" patternTransform="${transform}">${shapes}</pattern>`,
  );
