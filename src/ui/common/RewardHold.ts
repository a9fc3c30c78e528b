/** Ends when all that have been opened so far were seen. */
let allSeen: Promise<unknown> = Promise.resolve();

/** Holds back the rewards that come after a screen until that was closed. */
export class RewardHold {
  /** Ends when all that came before were seen. */
  readonly turn = allSeen;
  #end!: () => void;
  /** What those who come wait for once the player is back. */
  #paused: Promise<unknown> | null = null;

  constructor() {
    const seen = new Promise<void>((resolve) => (this.#end = resolve));
    allSeen = allSeen.then(() => seen);
  }

  /** The player looks around from the screen, and sees at once what he gets there. Those that wait go on waiting. */
  pause(): void {
    this.#paused = allSeen;
    allSeen = Promise.resolve();
  }

  resume(): void {
    if (this.#paused) allSeen = Promise.all([this.#paused, allSeen]);
    this.#paused = null;
  }

  end(): void {
    this.resume();
    this.#end();
  }
}
