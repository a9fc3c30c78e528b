/** Anything that is loaded by path: one object, shared by all who show it. */
export abstract class Asset {
  /** Its path, or a name that helps to find it in logs. */
  name = '';
  /** False while something that it shows could not be loaded: the next one to load it asks for that again. */
  whole = true;
  private holdCount = 0;
  private dependentCount = 0;
  private isAlive = true;

  /** False once destroyed. */
  get valid(): boolean {
    return this.isAlive;
  }

  /** How many hold it. Nothing is freed at 0: whoever loaded it decides. */
  get holds(): number {
    return this.holdCount;
  }

  /** How many of them are other assets that show it: it goes with the last of these. */
  get dependents(): number {
    return this.dependentCount;
  }

  hold(): void {
    this.holdCount++;
  }

  letGo(): void {
    this.holdCount = Math.max(this.holdCount - 1, 0);
  }

  /** As `hold`, for another asset. */
  use(): void {
    this.dependentCount++;
    this.hold();
  }

  endUse(): void {
    this.dependentCount--;
    this.letGo();
  }

  destroy(): void {
    this.isAlive = false;
  }
}
