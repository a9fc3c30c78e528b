import { scenes } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { EntityFlags } from '../../framework/ecs/EntityFlags';
import { GET_UP_ENTITY } from '../../framework/ecs/entityWalks';

const isOpen = ({ destroyed, flags }: Entity): boolean => !destroyed && (flags & EntityFlags.callEnter) !== 0;

/** Whether the player has opened another screen, if only a small one, above `screen`, and `next` comes from there. */
function isLeft(screen: Entity, next: Entity): boolean {
  const all = screen.parent?.children ?? [];
  const between = all.slice(all.indexOf(screen) + 1, all.indexOf(next));
  return between.some((other) => other.isUnique && isOpen(other));
}

/** Makes a screen with rewards wait until the reward screens before it are closed. */
export class RewardHold {
  /** The holds of all screens that the player has yet to close, the oldest first. */
  private static readonly open = new Set<RewardHold>();
  static {
    // A restart also ends the timers of pages that are still loading, so that these never end their holds.
    scenes.onRestart(() => RewardHold.open.clear());
  }

  /** Whether more rewards wait for the player. */
  static get areMore(): boolean {
    return RewardHold.open.size > 0;
  }

  /** Resolves when all reward screens that the player should see first are closed. */
  readonly turn: Promise<unknown>;
  private readonly before: readonly RewardHold[];
  private resolveEnded!: () => void;
  readonly ended = new Promise<void>((resolve) => (this.resolveEnded = resolve));

  constructor(readonly screen: Entity) {
    this.before = RewardHold.inViewOf(screen);
    this.turn = Promise.all(this.before.map((other) => other.ended));
    RewardHold.open.add(this);
  }

  /**
   * The holds that a new reward screen waits for. Reward screens that the player has left for another screen don't
   * count, nor those that wait for them: rewards that the player gets elsewhere show at once.
   */
  private static inViewOf(screen: Entity): RewardHold[] {
    const covered = new Set<RewardHold>();
    for (const hold of RewardHold.open) {
      const isWaiting = !isOpen(hold.screen);
      if (isLeft(hold.screen, screen) || (isWaiting && hold.before.some((other) => covered.has(other))))
        covered.add(hold);
    }
    return [...RewardHold.open].filter((hold) => !covered.has(hold));
  }

  /**
   * Moves the screen to the front if an open reward screen is right above it. Screens that have loaded below another
   * one all start when that one closes; this way the player sees the last one first.
   */
  comeFirst(): void {
    const { screen } = this;
    const above = GET_UP_ENTITY(screen);
    const isLater = [...RewardHold.open].some((hold) => hold.screen === above && isOpen(above));
    if (isLater) screen.setParent(screen.parent!);
  }

  end(): void {
    RewardHold.open.delete(this);
    this.resolveEnded();
  }
}
