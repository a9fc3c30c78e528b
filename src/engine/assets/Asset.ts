/** Anything that is loaded by path: one object, shared by all who show it. */
export abstract class Asset {
  /** Its path, or a name that helps to find it in logs. */
  name = '';
  /** False while something that it shows could not be loaded: the next one to load it asks for that again. */
  whole = true;
  #holds = 0;
  #valid = true;

  /** False once destroyed. */
  get valid(): boolean {
    return this.#valid;
  }

  /** How many hold it. Nothing is freed at 0: whoever loaded it decides. */
  get holds(): number {
    return this.#holds;
  }

  hold(): void {
    this.#holds++;
  }

  letGo(): void {
    this.#holds = Math.max(this.#holds - 1, 0);
  }

  destroy(): void {
    this.#valid = false;
  }
}
