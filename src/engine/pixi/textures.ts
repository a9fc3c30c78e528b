import { ImageSource, Texture as PixiTexture } from 'pixi.js';
import type { Texture } from '../assets/Texture';

const made = new WeakMap<Texture, PixiTexture>();

/** A white pixel, for areas of one colour. */
export const WHITE = PixiTexture.WHITE;

/** What PixiJS draws from, made when it is first shown. Its memory on the graphics card goes when it rests long. */
export function textureOf(texture: Texture): PixiTexture {
  let known = made.get(texture);
  if (known === undefined) {
    known = texture.source ? fromImage(texture.source as ImageBitmap | HTMLImageElement) : PixiTexture.EMPTY;
    made.set(texture, known);
  }
  return known;
}

function fromImage(resource: ImageBitmap | HTMLImageElement): PixiTexture {
  // Bitmaps come with their colours multiplied already.
  const alphaMode = resource instanceof ImageBitmap ? 'premultiplied-alpha' : 'premultiply-alpha-on-upload';
  return new PixiTexture({ source: new ImageSource({ resource, alphaMode }) });
}
