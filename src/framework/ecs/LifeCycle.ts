/** The shape that scenes, environments, their managers and systems share. */
export abstract class LifeCycle {
  private isActive?: boolean;

  /** Neither true nor false until it is first set. */
  get active(): boolean | undefined {
    return this.isActive;
  }

  setActive(on: boolean): void {
    if (on === this.isActive) return;
    this.isActive = on;
    if (on) this.onEnable();
    else this.onDisable();
  }

  onInit(): void {}
  onEnable(): void {}
  onDisable(): void {}
  onDestroy(): void {}
}
