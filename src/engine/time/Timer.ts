/** One entry of the clock. Keep it to stop it; stopping twice, or after it ran, does nothing. */
export class Timer {
  stopped = false;

  constructor(
    /** When it runs next, in milliseconds of the clock. */
    public due: number,
    /** Milliseconds between two calls; 0 for a single one. */
    readonly interval: number,
    /** Timers of the same moment run in the order of their making. */
    readonly turn: number,
    readonly call: () => void,
  ) {}

  stop(): void {
    this.stopped = true;
  }
}
