import { TextStrips } from './TextStrips';
import type { View } from './View';

/** What pictures are drawn with. */
export class Pen {
  readonly texts: TextStrips;
  #density = 1;

  /** `release` takes the texts from a view that nobody sees. */
  constructor(release: (view: View) => void) {
    this.texts = new TextStrips(release);
  }

  /** Pixels of the screen for one design unit. */
  get density(): number {
    return this.#density;
  }

  set density(density: number) {
    if (density === this.#density) return;
    this.#density = density;
    this.texts.redrawAll();
  }
}
