import { Asset } from './Asset';

/** A page of pixels that frames are cut from. */
export class Texture extends Asset {
  /** The screen's own: takes one to the graphics card now, so that the frame that first shows it need not. */
  static upload: (texture: Texture) => Promise<void> | void = () => {};

  /** The screen's own: gives back what the texture takes on the graphics card. */
  release: (() => void) | null = null;

  constructor(
    /** What the screen draws from: one image, or several that lie below each other. Nothing where there is none. */
    readonly source: unknown,
    /** In design units. */
    readonly width: number,
    readonly height: number,
  ) {
    super();
  }

  /** It consists of several images. */
  get isBanded(): boolean {
    return Array.isArray(this.source);
  }

  override destroy(): void {
    super.destroy();
    this.release?.();
    this.release = null;
  }
}
