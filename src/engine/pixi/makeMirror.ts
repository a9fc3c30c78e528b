import { extensions, ExtensionType, WebGLRenderer } from 'pixi.js';
import { othersTurn } from '../time/Clock';
import { CoverPipe } from './CoverPipe';
import { Mirror } from './Mirror';
import { PieceBatcher } from './PieceBatcher';
import { PiecePipe } from './PiecePipe';
import { uploadInStrips } from './uploadInStrips';

/** Nothing shines through the canvas, and masks need the stencil. */
const CONTEXT: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

/** PixiJS waits for each system that it sets up: this one only lets a slow phone answer touches in between. */
const pause = (priority: number) => ({
  type: ExtensionType.WebGLSystem,
  name: `pause${priority}`,
  ref: class {
    static readonly extension = { type: ExtensionType.WebGLSystem, priority };
    readonly init = othersTurn;
  },
});
/** Before and after the canvas as PixiJS sees it: first its shaders come, last the graphics card's abilities. */
const PAUSES = [0.5, -0.5].map(pause);

export async function makeMirror(canvas: HTMLCanvasElement): Promise<Mirror> {
  extensions.add(PieceBatcher, PiecePipe, CoverPipe, uploadInStrips, ...PAUSES);
  // Without it PixiJS looks for an older one.
  const context = canvas.getContext('webgl2', CONTEXT);
  await othersTurn();
  const renderer = new WebGLRenderer();
  const size = { width: 1, height: 1 };
  await renderer.init({ canvas, context, ...size, skipExtensionImports: true, gcActive: false });
  return new Mirror(renderer);
}
