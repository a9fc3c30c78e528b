import {
  CanvasSource,
  ImageSource,
  RenderTexture as PixiRenderTexture,
  Texture as PixiTexture,
} from 'pixi.js';
import { Collage } from '../assets/Collage';
import { RenderTexture } from '../assets/RenderTexture';
import type { Texture } from '../assets/Texture';
import { pictureDensity } from '../drawing/pictureDensity';

type Image = ImageBitmap | HTMLImageElement;

const made = new WeakMap<Texture, PixiTexture>();
/** Collages that were copied into since they were last uploaded. */
const stale = new Set<CanvasSource>();
const targets = new Set<RenderTexture>();
/** Textures that ended, while what was last drawn still uses them. */
let ended: PixiTexture[] = [];

/** A white pixel, for areas of one colour. */
export const WHITE = PixiTexture.WHITE;

/** What PixiJS draws from, made when it is first shown. Its memory on the graphics card goes when it rests long. */
export function textureOf(texture: Texture): PixiTexture {
  let known = made.get(texture);
  if (known === undefined) {
    known = make(texture);
    made.set(texture, known);
  }
  if (texture instanceof Collage && texture.patches.length > 0) copyPatches(texture, known.source);
  return known;
}

/** Once a frame, since each time the whole picture goes to the graphics card. */
export function uploadCollages(): void {
  for (const source of stale) source.update();
  stale.clear();
}

/** After each drawing. */
export function freeEnded(): void {
  for (const target of ended) target.destroy(true);
  ended = [];
}

/** The graphics card lost its memory. Everything else comes back by itself. */
export function tellLost(): void {
  for (const texture of targets) texture.lost?.();
}

function make(texture: Texture): PixiTexture {
  if (texture instanceof RenderTexture) return texture.valid ? makeTarget(texture) : PixiTexture.EMPTY;
  if (texture instanceof Collage) return makeCollage(texture);
  return texture.source ? fromImage(texture.source as Image) : PixiTexture.EMPTY;
}

function fromImage(resource: Image): PixiTexture {
  // Bitmaps come with their colours multiplied already.
  const alphaMode = resource instanceof ImageBitmap ? 'premultiplied-alpha' : 'premultiply-alpha-on-upload';
  return new PixiTexture({ source: new ImageSource({ resource, alphaMode }) });
}

function makeTarget(texture: RenderTexture): PixiTexture {
  const { width, height } = texture;
  const target = PixiRenderTexture.create({ width, height });
  targets.add(texture);
  texture.release = () => {
    targets.delete(texture);
    made.delete(texture);
    ended.push(target);
  };
  return target;
}

/** As sharp as the pictures of bundles. */
function makeCollage({ width, height }: Collage): PixiTexture {
  const density = pictureDensity();
  const size = { width: Math.round(width * density), height: Math.round(height * density) };
  const resource = Object.assign(document.createElement('canvas'), size);
  return new PixiTexture({ source: new CanvasSource({ resource }) });
}

function copyPatches({ patches, width }: Collage, source: PixiTexture['source']): void {
  const canvas = source.resource as HTMLCanvasElement;
  const brush = canvas.getContext('2d')!;
  const density = canvas.width / width;
  brush.setTransform(density, 0, 0, density, 0, 0);
  for (const { image, x, y } of patches.splice(0)) {
    brush.clearRect(x, y, image.width, image.height);
    if (image.source) brush.drawImage(image.source as Image, x, y, image.width, image.height);
  }
  stale.add(source as CanvasSource);
}
