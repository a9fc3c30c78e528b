import { TextStrips } from './TextStrips';
import type { View } from './View';

/** What all pictures are drawn with: the drawn texts and the pixel density. */
export class Pen {
  readonly texts: TextStrips;
  private currentDensity = 1;

  /** `release` takes the texts from a view that is not visible. */
  constructor(release: (view: View) => void) {
    this.texts = new TextStrips(release);
  }

  /** Screen pixels per design unit. */
  get density(): number {
    return this.currentDensity;
  }

  set density(density: number) {
    if (density === this.currentDensity) return;
    this.currentDensity = density;
    this.texts.redrawAll();
  }
}
