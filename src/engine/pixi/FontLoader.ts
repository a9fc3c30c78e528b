import { reportError } from '../scene/errors';

/** Fonts come in slices, by the characters that a text needs. This asks for those that are missing. */
export class FontLoader {
  /** By family: the characters whose slices are there. */
  #here = new Map<string, Set<string>>();
  #asked = new Set<string>();

  /** `loaded` is called when slices that were missing have come. */
  constructor(private readonly loaded: () => void) {}

  /** Whether all of the text can be drawn in its font now. What is missing is on its way then. */
  has(family: string, text: string): boolean {
    let here = this.#here.get(family);
    if (here === undefined) this.#here.set(family, (here = new Set()));
    let missing = '';
    for (const char of text) if (!here.has(char)) missing += char;
    if (missing === '') return true;
    const font = `24px ${family}`;
    if (document.fonts.check(font, missing)) {
      for (const char of missing) here.add(char);
      return true;
    }
    void this.#load(font, missing);
    return false;
  }

  /** Other style sheets name fonts now. */
  forget(): void {
    this.#here.clear();
    this.#asked.clear();
  }

  async #load(font: string, text: string): Promise<void> {
    const key = `${font} ${text}`;
    if (this.#asked.has(key)) return;
    this.#asked.add(key);
    try {
      await document.fonts.load(font, text);
      this.loaded();
    } catch (error) {
      reportError(error); // the system's own font stays
    }
  }
}
