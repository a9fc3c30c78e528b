/** Anything that is loaded by path: one object, shared by all users. */
export abstract class Asset {
  /** Its path, or a name that helps to find it in logs. */
  name = '';
  /** False when something that the asset needs could not be loaded: the next load of the asset tries that again. */
  whole = true;
  private holdCount = 0;
  private dependentCount = 0;
  private isAlive = true;

  /** False once destroyed. */
  get valid(): boolean {
    return this.isAlive;
  }

  /** The number of holders. Nothing is freed automatically at 0: the code that loaded the asset decides. */
  get holds(): number {
    return this.holdCount;
  }

  /** The number of holders that are other assets. When the last of them is freed, this asset can be freed, too. */
  get dependents(): number {
    return this.dependentCount;
  }

  hold(): void {
    this.holdCount++;
  }

  letGo(): void {
    this.holdCount = Math.max(this.holdCount - 1, 0);
  }

  /** Like `hold`, for another asset. */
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
