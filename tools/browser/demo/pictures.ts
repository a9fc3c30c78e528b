import { type FrameOptions, Rect, SpriteFrame, Texture } from '../../../src/engine';

const INK = '#2B1938';
const GOLD =
  '<linearGradient id="g" x2="0" y2="1"><stop stop-color="#FFF6CF"/><stop offset="1" stop-color="#B9651B"/></linearGradient>';

function box(inset: number, size: number, radius: number, fill: string): string {
  const side = size - 2 * inset;
  return `<rect x="${inset}" y="${inset}" width="${side}" height="${side}" rx="${radius - inset}" fill="${fill}"/>`;
}

const sides = (width: number) => ({ left: width, right: width, top: width, bottom: width });

/** Draws a square picture of `size` units, with four pixels for each unit. */
async function picture(size: number, svg: string, options?: FrameOptions): Promise<SpriteFrame> {
  const image = new Image();
  const body = `<svg xmlns="http://www.w3.org/2000/svg" width="${size * 4}" height="${size * 4}" viewBox="0 0 ${size} ${size}"><defs>${GOLD}</defs>${svg}</svg>`;
  image.src = URL.createObjectURL(new Blob([body], { type: 'image/svg+xml' }));
  await image.decode();
  return new SpriteFrame(new Texture(await createImageBitmap(image), size, size), options);
}

export async function loadPictures() {
  const [panel, button, star, tile, disc] = await Promise.all([
    picture(96, box(0, 96, 34, INK) + box(4, 96, 34, 'url(#g)') + box(9, 96, 34, '#1F8B96'), {
      insets: sides(40),
    }),
    picture(96, box(4, 96, 36, `${INK}60`) + box(16, 96, 42, INK) + box(20, 96, 42, '#FFC93C'), {
      rect: new Rect(16, 16, 64, 64),
      insets: sides(28),
      air: sides(16),
    }),
    picture(
      64,
      `<path d="M32 4l8 20 22 1-17 14 6 21-19-12-19 12 6-21L2 25l22-1z" fill="#FFC62E" stroke="${INK}" stroke-width="3"/>`,
    ),
    picture(32, `<rect width="32" height="32" fill="#3C8DC9"/><circle cx="8" cy="8" r="6" fill="#D6F3FF"/>`),
    picture(64, '<circle cx="32" cy="32" r="31" fill="#fff"/>'),
  ]);
  return { panel, button, star, tile, disc };
}
