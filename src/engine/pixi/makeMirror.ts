import { extensions, WebGLRenderer } from 'pixi.js';
import { CoverPipe } from './CoverPipe';
import { Mirror } from './Mirror';
import { PieceBatcher } from './PieceBatcher';
import { PiecePipe } from './PiecePipe';

export async function makeMirror(canvas: HTMLCanvasElement): Promise<Mirror> {
  extensions.add(PieceBatcher, PiecePipe, CoverPipe);
  const renderer = new WebGLRenderer();
  await renderer.init({ canvas, width: 1, height: 1, skipExtensionImports: true, gcActive: false });
  return new Mirror(renderer);
}
