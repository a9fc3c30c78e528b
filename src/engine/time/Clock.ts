import { reportError } from '../scene/errors';
import { Timer } from './Timer';
import { TimerQueue } from './TimerQueue';

/** Browsers run a timer at once when its delay is longer than this. */
const LONGEST_WAIT = 2147483647;
/** Sums of fractions miss a round number by a hair: a timer that close is due. */
const HAIR = 1e-6;

/**
 * The one source of time: frames, timers, tweens and clips hang on it. `run` lets it follow real time; until
 * then it stands, and tests move it by hand with `advance` or `pass`.
 */
export class Clock {
  /** What `wallTime` shows at the start, while the clock is moved by hand. */
  wallStart = Date.UTC(2024, 0, 1);

  private queue = new TimerQueue();
  private time = 0;
  private turn = 0;
  private realStart: number | null = null;
  private running = false;
  private wake: ReturnType<typeof setTimeout> | null = null;

  /** Milliseconds since the start, pauses left out. */
  get now(): number {
    return this.realStart === null ? this.time : performance.now() - this.realStart;
  }

  /** The date and time of day in milliseconds, as `Date.now()` gives them. */
  get wallTime(): number {
    return this.running ? Date.now() : this.wallStart + this.time;
  }

  /** Calls once, never before the running code has ended. The shortest delay is 1 ms. */
  after(ms: number, call: () => void): Timer {
    return this.add(ms, 0, call);
  }

  /** Calls again and again, first after one interval. Calls missed while the page slept are left out. */
  every(ms: number, call: () => void): Timer {
    return this.add(ms, atLeastOne(ms), call);
  }

  sleep(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  /** Follows real time from now on, also after a pause. */
  run(): void {
    if (this.realStart !== null) return;
    this.running = true;
    this.realStart = performance.now() - this.time;
    this.setWake();
  }

  /** Stops everything that hangs on the clock. */
  pause(): void {
    this.time = this.now;
    this.realStart = null;
    this.setWake();
  }

  get paused(): boolean {
    return this.running && this.realStart === null;
  }

  /** Moves a clock that does not follow real time, and runs all that comes due, in order. */
  advance(ms: number): void {
    const end = this.endOfStep(ms);
    while (this.runNext(end)) continue;
    this.time = end;
  }

  /** As `advance`, but after each timer and frame lets promises and finished input go on. */
  async pass(ms: number): Promise<void> {
    const end = this.endOfStep(ms);
    await othersTurn();
    while (this.runNext(end)) await othersTurn();
    this.time = end;
  }

  /** Drops all timers but those that last. */
  clear(): void {
    const lasting = this.queue.timers.filter(({ lasts, stopped }) => lasts && !stopped);
    this.queue = new TimerQueue();
    for (const timer of lasting) this.queue.add(timer);
    this.setWake();
  }

  private endOfStep(ms: number): number {
    if (this.realStart !== null) throw new Error('a clock that follows real time cannot be moved by hand');
    return this.time + ms;
  }

  private add(ms: number, interval: number, call: () => void): Timer {
    const timer = new Timer(this.now + atLeastOne(ms), interval, this.turn++, call);
    this.queue.add(timer);
    if (this.queue.first === timer) this.setWake();
    return timer;
  }

  /** One timer a call, so that a stepped clock shows each its own moment. */
  private runNext(end: number): boolean {
    const timer = this.queue.first;
    if (timer === undefined || timer.due > end + HAIR) return false;
    this.time = Math.max(this.time, timer.due);
    this.runTimer(timer);
    return true;
  }

  private runTimer(timer: Timer): void {
    this.queue.takeFirst();
    if (timer.interval > 0) {
      const next = timer.due + timer.interval;
      timer.due = next > this.now ? next : this.now + timer.interval;
      this.queue.add(timer);
    }
    try {
      timer.call();
    } catch (error) {
      reportError(error);
    }
  }

  private setWake(): void {
    if (this.wake !== null) clearTimeout(this.wake);
    this.wake = null;
    const first = this.queue.first;
    if (this.realStart === null || first === undefined) return;
    // Browsers cut fractions off and would wake too early, again and again.
    const wait = Math.min(Math.ceil(Math.max(first.due - this.now, 0)), LONGEST_WAIT);
    this.wake = setTimeout(() => this.runDue(), wait);
  }

  private runDue(): void {
    const now = this.now;
    let first = this.queue.first;
    while (this.realStart !== null && first !== undefined && first.due <= now) {
      this.runTimer(first);
      first = this.queue.first;
    }
    this.setWake();
  }
}

/** Also for a broken number, which would hold up all other timers. */
function atLeastOne(ms: number): number {
  return Math.max(ms, 1) || 1;
}

/** Ends after all promises that are ready, and after input that has arrived. */
export function othersTurn(): Promise<void> {
  return new Promise((resolve) => {
    if (typeof setImmediate === 'function') setImmediate(resolve);
    else setTimeout(resolve, 0);
  });
}

export const clock = new Clock();
