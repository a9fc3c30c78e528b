import type { Color } from '../math/Color';
import type { TextLook } from '../text/TextLook';
import type { Spot } from './Shelves';

/** The area that a text covers, in pixels from the start of its baseline. */
export interface Ink {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

export type Brush = CanvasRenderingContext2D;

/** True without outline and shadow: such texts are drawn in white and coloured when shown. */
export function isPlain({ outline, shadow }: TextLook): boolean {
  return outline === null && shadow === null;
}

/** A key that is equal for texts that look the same. */
export function keyOf(text: string, look: TextLook, scale: number): string {
  const { family, weight, italic, size, color, outline, shadow } = look;
  const letters = `${scale}|${size}|${weight}${italic ? 'i' : ''}|${family}`;
  if (isPlain(look)) return `${letters}|${text}`;
  const edge = outline ? `${css(outline.color)} ${outline.width}` : '';
  const shade = shadow ? `${css(shadow.color)} ${shadow.blur} ${shadow.offset.x} ${shadow.offset.y}` : '';
  return `${letters}|${css(color)}|${edge}|${shade}|${text}`;
}

/**
 * Fonts are always used in this size and scaled: browsers build every size of a font from all its files, which takes
 * longer than drawing many texts.
 */
const SIZE = 32;

/** Prepares the brush for a look; call it before `measureInk` and `paintText`. */
export function takeFont(
  brush: Brush,
  { family, weight, italic }: Pick<TextLook, 'family' | 'weight' | 'italic'>,
): void {
  brush.font = `${italic ? 'italic ' : ''}${weight} ${SIZE}px ${family}, sans-serif`;
  // No kerning or ligatures, as in the table of widths.
  brush.fontKerning = 'none';
  brush.textRendering = 'optimizeSpeed';
}

/** The width of a character as a share of the font size. */
export function widthOf(brush: Brush, char: string, family: string, weight: number): number {
  takeFont(brush, { family, weight, italic: false });
  return brush.measureText(char).width / SIZE;
}

/** The area that a text covers; null when nothing is visible. */
export function measureInk(brush: Brush, text: string, look: TextLook, scale: number): Ink | null {
  const box = brush.measureText(text);
  const across = box.actualBoundingBoxLeft + box.actualBoundingBoxRight;
  if (!(across > 0)) return null;
  const { outline, shadow, size } = look;
  const zoom = (size * scale) / SIZE;
  const edge = ((outline?.width ?? 0) / 2) * scale + 1;
  const soft = (shadow?.blur ?? 0) * scale;
  const [x, y] = [(shadow?.offset.x ?? 0) * scale, -(shadow?.offset.y ?? 0) * scale];
  const left = Math.floor(-box.actualBoundingBoxLeft * zoom - edge - Math.max(0, soft - x));
  const top = Math.floor(-box.actualBoundingBoxAscent * zoom - edge - Math.max(0, soft - y));
  const right = Math.ceil(box.actualBoundingBoxRight * zoom + edge + Math.max(0, soft + x));
  const bottom = Math.ceil(box.actualBoundingBoxDescent * zoom + edge + Math.max(0, soft + y));
  return { left, top, width: right - left, height: bottom - top };
}

export function paintText(
  brush: Brush,
  text: string,
  look: TextLook,
  scale: number,
  spot: Spot,
  ink: Ink,
): void {
  const { outline, shadow, color, size } = look;
  const zoom = (size * scale) / SIZE;
  brush.setTransform(zoom, 0, 0, zoom, spot.x - ink.left, spot.y - ink.top);
  if (shadow) {
    brush.shadowColor = css(shadow.color);
    brush.shadowBlur = shadow.blur * scale;
    brush.shadowOffsetX = shadow.offset.x * scale;
    brush.shadowOffsetY = -shadow.offset.y * scale;
  }
  if (outline) {
    brush.strokeStyle = css(outline.color);
    brush.lineWidth = (outline.width * scale) / zoom;
    brush.lineJoin = 'round';
    brush.strokeText(text, 0, 0);
    brush.shadowColor = 'transparent'; // the outline has already drawn the shadow
  }
  brush.fillStyle = isPlain(look) ? '#fff' : css(color);
  brush.fillText(text, 0, 0);
  brush.shadowColor = 'transparent';
  brush.resetTransform();
}

export function css({ r, g, b, a }: Color): string {
  return a === 255 ? `rgb(${r},${g},${b})` : `rgba(${r},${g},${b},${a / 255})`;
}
