import { Asset } from './Asset';

/** An image from which frames are cut. */
export class Texture extends Asset {
  /** Set by the screen: uploads a texture to the graphics card now, so that the first frame with it need not wait. */
  static upload: (texture: Texture) => Promise<void> | void = () => {};

  /** Set by the screen: frees the texture's memory on the graphics card. */
  release: (() => void) | null = null;

  constructor(
    /** The image to draw, or a list of images that lie one below the other. Null without a screen. */
    readonly source: unknown,
    /** The size in design units. */
    readonly width: number,
    readonly height: number,
  ) {
    super();
  }

  /** True when the texture consists of several images. */
  get isBanded(): boolean {
    return Array.isArray(this.source);
  }

  override destroy(): void {
    super.destroy();
    this.release?.();
    this.release = null;
  }
}
