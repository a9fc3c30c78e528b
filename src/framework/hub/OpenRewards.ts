import type { Entity } from '../ecs/Entity';

/** The windows with rewards and new heroes, which the player sees one after the other. */
export class OpenRewards {
  private coming = 0;
  private last: Entity | null = null;
  /** Ends the waiting for the windows that are still loading. */
  private readonly waiting = new Set<() => void>();

  /** Whether such a window is open or about to open. */
  get areThere(): boolean {
    return this.coming > 0 || this.last?.destroyed === false;
  }

  /** Resolves when the player sees this window, or another one, which he closes first. */
  add(opening: Promise<Entity | null>): Promise<void> {
    this.coming++;
    void opening
      .catch(() => null)
      .then((opened) => {
        this.last = opened ?? this.last;
        this.coming--;
        for (const end of this.waiting) end();
        this.waiting.clear();
      });
    return new Promise((end) => this.waiting.add(end));
  }
}
