import type { Entity } from '../../framework/ecs/Entity';
import { EntityFlags } from '../../framework/ecs/EntityFlags';

/** Holds back the rewards that come after a screen until that was closed. */
export class RewardHold {
  /** Those whose screens are open, the first one first. */
  static readonly #open = new Set<RewardHold>();

  /** Ends when all that the player sees first were closed. */
  readonly turn: Promise<unknown>;
  readonly #before = RewardHold.#inView();
  #end!: () => void;
  readonly #ended = new Promise<void>((resolve) => (this.#end = resolve));

  constructor(readonly screen: Entity) {
    this.turn = Promise.all(this.#before.map((other) => other.#ended));
    RewardHold.#open.add(this);
  }

  /**
   * Where something else lies over a screen, the player sees at once what he gets there. Those that wait for that screen go
   * on waiting.
   */
  static #inView(): RewardHold[] {
    const covered = new Set<RewardHold>();
    for (const hold of RewardHold.#open) {
      const { active, flags } = hold.screen;
      const isWaiting = (flags & EntityFlags.callInit) === 0;
      if (!active || (isWaiting && hold.#before.some((other) => covered.has(other)))) covered.add(hold);
    }
    return [...RewardHold.#open].filter((hold) => !covered.has(hold));
  }

  end(): void {
    RewardHold.#open.delete(this);
    this.#end();
  }
}
