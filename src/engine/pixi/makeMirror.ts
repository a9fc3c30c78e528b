import { extensions, ExtensionType, WebGLRenderer } from 'pixi.js';
import { othersTurn } from '../time/Clock';
import { CoverPipe } from './CoverPipe';
import { Mirror } from './Mirror';
import { PieceBatcher } from './PieceBatcher';
import { PiecePipe } from './PiecePipe';
import { uploadInStrips } from './uploadInStrips';

/** The canvas is opaque, and masks need the stencil buffer. */
const CONTEXT: WebGLContextAttributes = { alpha: false, antialias: false, stencil: true };

/** PixiJS waits for the `init` of each system: this one only lets a slow phone answer touches in between. */
const pause = (priority: number) => ({
  type: ExtensionType.WebGLSystem,
  name: `pause${priority}`,
  ref: class {
    static readonly extension = { type: ExtensionType.WebGLSystem, priority };
    readonly init = othersTurn;
  },
});
/** Priorities before and after PixiJS's canvas system: shaders are set up before it, the card's features after it. */
const PAUSES = [0.5, -0.5].map(pause);

export async function makeMirror(canvas: HTMLCanvasElement): Promise<Mirror> {
  extensions.add(PieceBatcher, PiecePipe, CoverPipe, uploadInStrips, ...PAUSES);
  // Without a context given, PixiJS would also look for an older WebGL version.
  const context = canvas.getContext('webgl2', CONTEXT);
  await othersTurn();
  const renderer = new WebGLRenderer();
  const size = { width: 1, height: 1 };
  await renderer.init({ canvas, context, ...size, skipExtensionImports: true, gcActive: false });
  return new Mirror(renderer);
}
