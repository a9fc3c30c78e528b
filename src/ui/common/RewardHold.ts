import type { Entity } from '../../framework/ecs/Entity';
import { EntityFlags } from '../../framework/ecs/EntityFlags';
import { GET_UP_ENTITY } from '../../framework/ecs/entityWalks';

const isOpen = ({ destroyed, flags }: Entity): boolean => !destroyed && (flags & EntityFlags.callEnter) !== 0;

/** Whether the player has gone on from the one to a screen, a small one perhaps, from which the other one comes. */
function isLeft(screen: Entity, next: Entity): boolean {
  const all = screen.parent?.children ?? [];
  const between = all.slice(all.indexOf(screen) + 1, all.indexOf(next));
  return between.some((other) => other.isUnique && isOpen(other));
}

/** Holds back the rewards that come after a screen until that was closed. */
export class RewardHold {
  /** Those whose screens are open, the first one first. */
  private static readonly open = new Set<RewardHold>();

  /** Ends when all that the player sees first were closed. */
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
   * Where something else lies over a screen, the player sees at once what he gets there. Those that wait for that screen go
   * on waiting.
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

  /** Those that have loaded below another screen all begin when it closes, the last one first. */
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
