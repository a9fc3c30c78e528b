import { clock } from '../engine/time/Clock';

/** Milliseconds that an answer may be on its way: the client sends late requests again and again. */
const LONGEST_WAY = 30_000;
/** When the device's clock has leapt by this many milliseconds, only the server knows the time. */
const LEAP = 3000;

/** The device's clock goes on while the device sleeps, and players can set it; the running time does neither. */
const leaps = (): number => clock.wallTime - clock.now;

/** The server's clock, as the whole client reads it. Between two answers it follows the device's clock. */
class ServerTime {
  /** Our time at the server's last answer, and the device's clock and its leaps then; in milliseconds. */
  private told: { readonly time: number; readonly at: number; readonly leaps: number } | null = null;

  /** In milliseconds. The device's time until the server has told its own. */
  get now(): number {
    const { told } = this;
    return told === null ? clock.wallTime : told.time + (clock.wallTime - told.at);
  }

  /**
   * False after the device has slept, or its clock was set, until the server has told its time again. Nothing that
   * cannot be taken back should end meanwhile.
   */
  get isSure(): boolean {
    return this.told === null || Math.abs(leaps() - this.told.leaps) < LEAP;
  }

  /**
   * Takes over the time that the server has told, in whole seconds. An answer that is behind our time only because it
   * was on its way does not turn the clock back.
   */
  set(seconds: number): void {
    const { now, isSure } = this;
    const behind = now - seconds * 1000;
    const isKnown = this.told !== null && behind >= 0 && behind < (isSure ? LONGEST_WAY : LEAP);
    this.told = { time: isKnown ? now : seconds * 1000, at: clock.wallTime, leaps: leaps() };
  }

  /** The next server may have another time. */
  forget(): void {
    this.told = null;
  }
}

export const serverTime = new ServerTime();
