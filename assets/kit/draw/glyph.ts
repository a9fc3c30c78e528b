import { icons } from '@iconify-json/game-icons';
import { fade, group, outline, picture } from '../../art';
import { type IconTone, iconTones, ink, mix } from '../colours';

/** Glyphs are drawn in a box of this side. */
const BOX = 512;

function shapeOf(name: string): string {
  const glyph = icons.icons[name];
  if (glyph === undefined) throw new Error(`game-icons has no "${name}"`);
  return glyph.body.replace(/fill="[^"]*"/g, '');
}

const placed = (x: number, y: number, size: number, shapes: string) =>
  group(x - size / 2, y - size / 2, shapes, { scale: size / BOX });

/** A glyph of game-icons in one colour, by its middle. */
export const glyph = (x: number, y: number, size: number, name: string, colour: string) =>
  placed(x, y, size, `<g fill="${colour}">${shapeOf(name)}</g>`);

interface IconOptions {
  /** Of the outline, in the glyph's own box: less for large icons. */
  rim?: number;
  /** What the icon throws on its ground. */
  shadow?: boolean;
}

/**
 * A glyph of game-icons made into enamel, by its middle: outlined, in two tones, lit from above. `tone` is a name, or
 * colours from top to bottom.
 */
export function icon(
  x: number,
  y: number,
  size: number,
  name: string,
  tone: IconTone | readonly string[] = 'gold',
  { rim = 46, shadow = true }: IconOptions = {},
): string {
  const shape = shapeOf(name);
  const tones: readonly string[] = typeof tone === 'string' ? iconTones[tone] : tone;
  const dark = tones.at(-1)!;
  const layer = (colour: string, width: number) =>
    `<g fill="${colour}" ${outline(colour, width)}>${shape}</g>`;
  return placed(
    x,
    y,
    size,
    (shadow ? group(0, 20, layer(ink, rim), {}, 'opacity=".5"') : '') +
      layer(ink, rim) +
      layer(mix(dark, ink, 0.62), rim * 0.42) +
      group(0, 7, `<g fill="${mix(dark, ink, 0.25)}">${shape}</g>`) +
      `<g fill="${fade(...tones)}">${shape}</g>`,
  );
}

/** An icon as a picture of its own, for a sheet: `sheet({ mail: iconPicture('envelope', 'paper') })` */
export const iconPicture = (name: string, tone?: IconTone | readonly string[], size = 72) =>
  picture([size, size], icon(size / 2, size / 2, size, name, tone), { air: Math.ceil(size / 16) });
