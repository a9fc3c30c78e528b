import type { Entity } from '../ecs/Entity';

/** The windows with rewards and new heroes, which the player sees one after the other. */
export class OpenRewards {
  private coming = 0;
  private opened: Entity[] = [];
  /** Ends the waiting for the windows that are still loading. */
  private readonly waiting = new Set<() => void>();

  /** Whether such a window is open or about to open. */
  get areThere(): boolean {
    return this.coming > 0 || this.opened.some(({ destroyed }) => !destroyed);
  }

  /** Resolves when the player sees this window, or another one, which he closes first. */
  add(opening: Promise<Entity | null>): Promise<void> {
    this.coming++;
    void opening
      .catch(() => null)
      .then((screen) => {
        this.opened = this.opened.filter(({ destroyed }) => !destroyed);
        if (screen) this.opened.push(screen);
        this.coming--;
        for (const end of this.waiting) end();
        this.waiting.clear();
      });
    return new Promise((end) => this.waiting.add(end));
  }
}
