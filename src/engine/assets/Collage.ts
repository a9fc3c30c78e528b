import { Texture } from './Texture';

interface Patch {
  readonly image: Texture;
  readonly x: number;
  readonly y: number;
}

/** A texture that others are copied into. */
export class Collage extends Texture {
  /** Only for the screen: copies that it has not drawn yet. */
  readonly patches: Patch[] = [];

  constructor(width: number, height: number) {
    super(null, width, height);
  }

  /** Copies an image over what is there, with its upper left corner at (x, y) from the top left. */
  copy(image: Texture, x: number, y: number): void {
    this.patches.push({ image, x, y });
  }
}
