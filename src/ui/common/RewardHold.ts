/** Holds back the rewards that come after a screen until that was closed. */
export class RewardHold {
  /** Those whose screens are open, the first one first. */
  static readonly #open = new Set<RewardHold>();

  /** Ends when all that the player sees first were closed. */
  readonly turn: Promise<unknown>;
  readonly #before = RewardHold.#inView();
  #end!: () => void;
  readonly #ended = new Promise<void>((resolve) => (this.#end = resolve));

  constructor(readonly screen: { readonly active?: boolean }) {
    this.turn = Promise.all(this.#before.map((other) => other.#ended));
    RewardHold.#open.add(this);
  }

  /**
   * Where something else lies over a screen, the player sees at once what he gets there. Those that wait for that screen go
   * on waiting.
   */
  static #inView(): RewardHold[] {
    const covered = new Set<RewardHold>();
    for (const hold of RewardHold.#open)
      if (!hold.screen.active || hold.#before.some((other) => covered.has(other))) covered.add(hold);
    return [...RewardHold.#open].filter((hold) => !covered.has(hold));
  }

  end(): void {
    RewardHold.#open.delete(this);
    this.#end();
  }
}
