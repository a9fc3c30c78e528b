import { icons } from '@iconify-json/game-icons';
import { fade, group, outline, picture } from '../../art';
import { type IconTone, iconTones, ink, mix } from '../colours';

/** The side of the square in which the icon package draws its glyphs. */
const BOX = 512;

function shapeOf(name: string): string {
  const glyph = icons.icons[name];
  if (glyph === undefined) throw new Error(`game-icons has no "${name}"`);
  return glyph.body.replace(/fill="[^"]*"/g, '');
}

const placed = (x: number, y: number, size: number, shapes: string) =>
  group(x - size / 2, y - size / 2, shapes, { scale: size / BOX });

/** Draws a glyph of game-icons in one colour; (x, y) is its middle. */
export const glyph = (x: number, y: number, size: number, name: string, colour: string) =>
  placed(x, y, size, `<g fill="${colour}">${shapeOf(name)}</g>`);

interface IconOptions {
  /** Width of the outline, in units of the glyph's own square: use less for large icons. */
  rim?: number;
  /** Whether the icon casts a shadow. */
  shadow?: boolean;
}

/**
 * Draws a glyph of game-icons as enamel, outlined and lit from above; (x, y) is its middle. `tone` is a name, or
 * the colours from top to bottom.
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
