import type { TextureSource } from 'pixi.js';
import { beforeAll, expect, test, vi } from 'vitest';
import { Collage } from '../assets/Collage';
import { Texture } from '../assets/Texture';

vi.mock('../drawing/pictureDensity', () => ({ pictureDensity: () => 1 }));

/** Behaves like a browser's: a closed one has no pixels, and drawing it is an error. */
class Bitmap {
  width = 8;
  height = 8;
  close(): void {
    this.width = this.height = 0;
  }
}

const drawImage = vi.fn((image: Bitmap) => {
  if (image.width === 0) throw new Error('closed');
});
const canvas = () => ({
  width: 0,
  height: 0,
  getContext: () => ({ setTransform: () => {}, clearRect: () => {}, drawImage }),
});

let textures: typeof import('./textures');

beforeAll(async () => {
  vi.stubGlobal('navigator', { userAgent: '' });
  vi.stubGlobal('document', { createElement: canvas });
  vi.stubGlobal('ImageBitmap', Bitmap);
  textures = await import('./textures');
});

/** Draws a frame that shows these textures. */
function draw(...shown: Texture[]): void {
  const start = performance.now();
  for (const texture of shown) textures.textureOf(texture).source._gcLastUsed = performance.now();
  textures.freeEnded(start);
}

test('the memory of a texture is freed once it is destroyed and no longer shown', () => {
  const bitmap = new Bitmap();
  const texture = new Texture(bitmap, 8, 8);
  const unload = vi.fn();
  textures.textureOf(texture).source.on('unload', unload);
  draw(texture);
  draw();
  expect([bitmap.width, unload.mock.calls.length]).toEqual([8, 0]);
  texture.destroy();
  draw(texture);
  expect([bitmap.width, unload.mock.calls.length]).toEqual([8, 0]);
  draw();
  draw();
  expect([bitmap.width, unload.mock.calls.length]).toEqual([0, 1]);
});

test('makeRoom unloads only as many textures as needed, beginning with those not shown for longest', () => {
  const unload = vi.fn();
  const source = (name: string, usedAt: number, autoGarbageCollect = true) =>
    ({
      pixelWidth: 2048,
      pixelHeight: 2048,
      _gcLastUsed: usedAt,
      autoGarbageCollect,
      unload: () => unload(name),
    }) as unknown as TextureSource;
  const shown = source('shown', 100);
  const few = [source('newer', 20), shown, null, source('older', 10)];
  textures.makeRoom(few, 50);
  expect(unload).not.toHaveBeenCalled();
  textures.makeRoom([...few, source('camera', 5, false)], 50);
  expect(unload.mock.calls).toEqual([['older']]);
  unload.mockClear();
  textures.makeRoom([shown, shown, shown, shown], 50);
  expect(unload).not.toHaveBeenCalled();
});

test('a Collage leaves out a picture that was destroyed before it could be copied', () => {
  const [kept, gone] = [new Texture(new Bitmap(), 8, 8), new Texture(new Bitmap(), 8, 8)];
  const page = new Collage(64, 64);
  draw(gone);
  page.copy(kept, 0, 0);
  page.copy(gone, 8, 0);
  gone.destroy();
  draw();
  draw(page);
  expect(drawImage.mock.calls.map(([image]) => image)).toEqual([kept.source]);
});
