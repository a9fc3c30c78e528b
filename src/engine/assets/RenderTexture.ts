import { Texture } from './Texture';

/** A texture that cameras draw into: see `Camera.target`. The code that makes it must destroy it. */
export class RenderTexture extends Texture {
  /** Called when the device has lost the picture, as phones do with pages in the background: draw it again. */
  lost: (() => void) | null = null;

  /** The size is in pixels and gets rounded. */
  constructor(width: number, height: number) {
    super(null, wholePixels(width), wholePixels(height));
  }
}

const wholePixels = (size: number): number => Math.max(Math.round(size), 1);
