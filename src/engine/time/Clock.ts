import { reportError } from '../scene/errors';
import { Timer } from './Timer';
import { TimerQueue } from './TimerQueue';

/** Browsers run a timer at once when its delay is longer than this. */
const LONGEST_WAIT = 2147483647;
/** Tolerance in milliseconds: sums of fractions miss a round number by a tiny amount. */
const HAIR = 1e-6;

/**
 * The only source of time: frames, timers, tweens and clips depend on it. After `run` it follows real time; before
 * that it stands still, and tests move it by hand with `advance` or `pass`.
 */
export class Clock {
  /** The start value of `wallTime` while the clock is moved by hand. */
  wallStart = Date.UTC(2024, 0, 1);

  private queue = new TimerQueue();
  private time = 0;
  private turn = 0;
  private realStart: number | null = null;
  private running = false;
  private wake: ReturnType<typeof setTimeout> | null = null;

  /** Milliseconds since the start, without pauses. */
  get now(): number {
    return this.realStart === null ? this.time : performance.now() - this.realStart;
  }

  /** The date and time of day in milliseconds, as `Date.now()` gives them. */
  get wallTime(): number {
    return this.running ? Date.now() : this.wallStart + this.time;
  }

  /** Runs `call` once, never before the running code has ended. The shortest delay is 1 ms. */
  after(ms: number, call: () => void): Timer {
    return this.add(ms, 0, call);
  }

  /** Runs `call` repeatedly, first after one interval. Calls missed while the page slept are skipped. */
  every(ms: number, call: () => void): Timer {
    return this.add(ms, atLeastOne(ms), call);
  }

  sleep(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  /** Follows real time from now on. Also ends a pause. */
  run(): void {
    if (this.realStart !== null) return;
    this.running = true;
    this.realStart = performance.now() - this.time;
    this.setWake();
  }

  /** Stops the clock, and with it all frames, timers, tweens and clips. */
  pause(): void {
    this.time = this.now;
    this.realStart = null;
    this.setWake();
  }

  get paused(): boolean {
    return this.running && this.realStart === null;
  }

  /** Moves a clock that does not follow real time forward, and runs all timers that come due, in order. */
  advance(ms: number): void {
    const end = this.endOfStep(ms);
    while (this.runNext(end)) continue;
    this.time = end;
  }

  /** Like `advance`, but after each timer lets pending promises and finished input continue. */
  async pass(ms: number): Promise<void> {
    const end = this.endOfStep(ms);
    await othersTurn();
    while (this.runNext(end)) await othersTurn();
    this.time = end;
  }

  /** Drops all timers except those with `lasts`, which survive a restart of the game. */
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

  /** Runs the next timer that is due by `end`, with `now` at its due time. False when there is none. */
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
    // Rounds up: browsers cut fractions off, so the timer would wake too early again and again.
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

/** A delay of at least 1 ms. NaN becomes 1, too: it would hold up all other timers. */
function atLeastOne(ms: number): number {
  return Math.max(ms, 1) || 1;
}

/** Resolves after all promises that are ready, and after input that has arrived. */
export function othersTurn(): Promise<void> {
  return new Promise((resolve) => {
    if (typeof setImmediate === 'function') setImmediate(resolve);
    else setTimeout(resolve, 0);
  });
}

export const clock = new Clock();
