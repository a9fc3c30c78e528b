import type { Color } from '../math/Color';
import type { TextLook } from '../text/TextLook';
import type { Spot } from './Shelves';

/** The pixels that a text covers, from where its baseline begins. */
export interface Ink {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

export type Brush = CanvasRenderingContext2D;

/** Without outline and shadow a text is drawn in white and coloured when shown: then colours can change freely. */
export function isPlain({ outline, shadow }: TextLook): boolean {
  return outline === null && shadow === null;
}

/** The same for texts that look the same. */
export function keyOf(text: string, look: TextLook, scale: number): string {
  const { family, weight, italic, size, color, outline, shadow } = look;
  const letters = `${scale}|${size}|${weight}${italic ? 'i' : ''}|${family}`;
  if (isPlain(look)) return `${letters}|${text}`;
  const edge = outline ? `${css(outline.color)} ${outline.width}` : '';
  const shade = shadow ? `${css(shadow.color)} ${shadow.blur} ${shadow.offset.x} ${shadow.offset.y}` : '';
  return `${letters}|${css(color)}|${edge}|${shade}|${text}`;
}

/**
 * Fonts are always taken in this size and drawn smaller or larger: browsers put each size of a font together from all its
 * files, which takes them longer than many texts.
 */
const SIZE = 32;

/** Prepares the brush for a look; call it before `measureInk` and `paintText`. */
export function takeFont(
  brush: Brush,
  { family, weight, italic }: Pick<TextLook, 'family' | 'weight' | 'italic'>,
): void {
  brush.font = `${italic ? 'italic ' : ''}${weight} ${SIZE}px ${family}, sans-serif`;
  // As the table of widths has it, letters stand side by side, neither closer nor joined.
  brush.fontKerning = 'none';
  brush.textRendering = 'optimizeSpeed';
}

/** How wide a character is drawn, as a share of the font size. */
export function widthOf(brush: Brush, char: string, family: string, weight: number): number {
  takeFont(brush, { family, weight, italic: false });
  return brush.measureText(char).width / SIZE;
}

/** Null when there is nothing to see. */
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
    brush.shadowColor = 'transparent'; // the outline has thrown it
  }
  brush.fillStyle = isPlain(look) ? '#fff' : css(color);
  brush.fillText(text, 0, 0);
  brush.shadowColor = 'transparent';
  brush.resetTransform();
}

export function css({ r, g, b, a }: Color): string {
  return a === 255 ? `rgb(${r},${g},${b})` : `rgba(${r},${g},${b},${a / 255})`;
}
