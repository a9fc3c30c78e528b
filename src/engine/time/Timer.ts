const nothing = (): void => {};

/** One entry of the clock. Keep it to stop it; stopping twice, or after it ran, does nothing. */
export class Timer {
  stopped = false;
  /** Its work outlives the game that runs: a restart lets it be. */
  lasts = false;

  constructor(
    /** When it runs next, in milliseconds of the clock. */
    public due: number,
    /** Milliseconds between two calls; 0 for a single one. */
    readonly interval: number,
    /** Timers of the same moment run in the order of their making. */
    readonly turn: number,
    public call: () => void,
  ) {}

  stop(): void {
    this.stopped = true;
    this.call = nothing; // which may hold a whole screen, for as long as the timer would have run
  }
}
