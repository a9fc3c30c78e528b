/** Anything that is loaded by path: one object, shared by all who show it. */
export abstract class Asset {
  /** Its path, or a name that helps to find it in logs. */
  name = '';
  /** False while something that it shows could not be loaded: the next one to load it asks for that again. */
  whole = true;
  #holds = 0;
  #dependents = 0;
  #valid = true;

  /** False once destroyed. */
  get valid(): boolean {
    return this.#valid;
  }

  /** How many hold it. Nothing is freed at 0: whoever loaded it decides. */
  get holds(): number {
    return this.#holds;
  }

  /** How many of them are other assets that show it: it goes with the last of these. */
  get dependents(): number {
    return this.#dependents;
  }

  hold(): void {
    this.#holds++;
  }

  letGo(): void {
    this.#holds = Math.max(this.#holds - 1, 0);
  }

  /** As `hold`, for another asset. */
  use(): void {
    this.#dependents++;
    this.hold();
  }

  endUse(): void {
    this.#dependents--;
    this.letGo();
  }

  destroy(): void {
    this.#valid = false;
  }
}
