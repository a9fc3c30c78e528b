import { Collage, type Texture } from '../../engine';

export class DynamicAtlasPageTexture extends Collage {
  /** Copies the whole image, with its upper left corner at (x, y). */
  drawTextureAt(image: Texture | null | undefined, x: number, y: number): void {
    if (image?.valid) this.copy(image, x, y);
  }
}
