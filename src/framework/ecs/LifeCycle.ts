/** The shape that scenes, environments, their managers and systems share. */
export abstract class LifeCycle {
  #active?: boolean;

  /** Neither true nor false until it is first set. */
  get active(): boolean | undefined {
    return this.#active;
  }

  setActive(on: boolean): void {
    if (on === this.#active) return;
    this.#active = on;
    if (on) this.onEnable();
    else this.onDisable();
  }

  onInit(): void {}
  onEnable(): void {}
  onDisable(): void {}
  onDestroy(): void {}
}
