const nothing = (): void => {};

/** One entry of the clock. Keep it to stop it; `stop` does nothing when the timer has already run or been stopped. */
export class Timer {
  stopped = false;
  /** True when the timer survives a restart of the game. */
  lasts = false;

  constructor(
    /** The time of the next call, in milliseconds of the clock. */
    public due: number,
    /** Milliseconds between two calls; 0 for a single one. */
    readonly interval: number,
    /** Timers due at the same time run in the order in which they were made. */
    readonly turn: number,
    public call: () => void,
  ) {}

  stop(): void {
    this.stopped = true;
    this.call = nothing; // the function may hold a whole screen in memory until the timer is due
  }
}
