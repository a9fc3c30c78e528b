/** The base class of scenes, environments, their managers and systems. */
export abstract class LifeCycle {
  private isActive?: boolean;

  /** Undefined until it is first set. */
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
