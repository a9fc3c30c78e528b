import { extensions, WebGLRenderer } from 'pixi.js';
import { othersTurn } from '../time/Clock';
import { CoverPipe } from './CoverPipe';
import { Mirror } from './Mirror';
import { PieceBatcher } from './PieceBatcher';
import { PiecePipe } from './PiecePipe';
import { uploadInStrips } from './uploadInStrips';

/** Nothing shines through the canvas, and masks need the stencil. */
const CONTEXT: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

export async function makeMirror(canvas: HTMLCanvasElement): Promise<Mirror> {
  extensions.add(PieceBatcher, PiecePipe, CoverPipe, uploadInStrips);
  // Without it PixiJS looks for an older one.
  const context = canvas.getContext('webgl2', CONTEXT);
  await othersTurn();
  const renderer = new WebGLRenderer();
  const size = { width: 1, height: 1 };
  await renderer.init({ canvas, context, ...size, skipExtensionImports: true, gcActive: false });
  return new Mirror(renderer);
}
