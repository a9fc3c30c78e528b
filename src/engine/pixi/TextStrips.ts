import type { Color } from '../math/Color';
import type { PlacedText, TextLook } from '../text/TextLook';
import { FontLoader } from './FontLoader';
import type { Spot } from './Shelves';
import { TextPage } from './TextPage';
import type { View } from './View';

/** A drawn text, shared by all views that show the same. */
export interface Strip {
  readonly key: string;
  readonly page: TextPage;
  readonly spot: Spot;
  /** From where the baseline begins to the upper left corner, in pixels. */
  readonly left: number;
  readonly top: number;
  /** Drawn in white, to be coloured by whoever shows it. */
  readonly isWhite: boolean;
  /** Its font was not there yet. */
  readonly waits: boolean;
  readonly users: View[];
}

/** When there are so many pages, texts that nobody sees make room. */
const MOST_PAGES = 4;

/** Draws texts, each once however often it is shown, and remembers them while somebody shows them. */
export class TextStrips {
  #strips = new Map<string, Strip>();
  #pages: TextPage[] = [];
  #fonts = new FontLoader(() => this.#drawAgain());
  /** In the order in which they were drawn. */
  #all = new Set<Strip>();

  /** `release` has views without a strip; they are asked to draw again when they are seen. */
  constructor(private readonly release: (views: Iterable<View>) => void) {}
}
