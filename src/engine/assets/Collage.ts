import { Texture } from './Texture';

interface Patch {
  readonly image: Texture;
  readonly x: number;
  readonly y: number;
}

/** A texture that others are copied into. */
export class Collage extends Texture {
  /** The screen's own: copies that it has not made yet. */
  readonly patches: Patch[] = [];

  constructor(width: number, height: number) {
    super(null, width, height);
  }

  /** Replaces what is there. The upper left corner comes to (x, y), from the top left. */
  copy(image: Texture, x: number, y: number): void {
    this.patches.push({ image, x, y });
  }
}
