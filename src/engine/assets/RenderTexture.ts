import { Texture } from './Texture';

/** A texture that cameras draw into: see `Camera.target`. Whoever makes it destroys it. */
export class RenderTexture extends Texture {
  /** Called when the device has forgotten the picture, as phones do with pages in the background: draw it again. */
  lost: (() => void) | null = null;

  /** In pixels; whole ones are made of them. */
  constructor(width: number, height: number) {
    super(null, wholePixels(width), wholePixels(height));
  }
}

const wholePixels = (size: number): number => Math.max(Math.round(size), 1);
