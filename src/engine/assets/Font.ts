import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    Font: Font;
  }
}

@asset('Font')
export class Font extends Asset {
  constructor(
    /** A CSS font family. */
    readonly family: string,
    readonly weight = 400,
    /** What the font draws for some letters. */
    readonly signs: Readonly<Record<string, string>> = {},
  ) {
    super();
  }

  /** The letters that appear for a text. */
  draw(text: string): string {
    return Object.entries(this.signs).reduce((drawn, [letter, sign]) => drawn.replaceAll(letter, sign), text);
  }
}
