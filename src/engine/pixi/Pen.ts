import { TextStrips } from './TextStrips';
import type { View } from './View';

/** What pictures are drawn with. */
export class Pen {
  readonly texts: TextStrips;
  private currentDensity = 1;

  /** `release` takes the texts from a view that nobody sees. */
  constructor(release: (view: View) => void) {
    this.texts = new TextStrips(release);
  }

  /** Pixels of the screen for one design unit. */
  get density(): number {
    return this.currentDensity;
  }

  set density(density: number) {
    if (density === this.currentDensity) return;
    this.currentDensity = density;
    this.texts.redrawAll();
  }
}
