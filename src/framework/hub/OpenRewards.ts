import type { Entity } from '../ecs/Entity';

/** The reward windows, which the player sees one after the other. */
export class OpenRewards {
  private coming = 0;
  private last: Entity | null = null;

  /** Whether a reward window is open or about to open. */
  get areThere(): boolean {
    return this.coming > 0 || this.last?.destroyed === false;
  }

  async add(opening: Promise<Entity | null>): Promise<void> {
    this.coming++;
    this.last = (await opening.catch(() => null)) ?? this.last;
    this.coming--;
  }
}
