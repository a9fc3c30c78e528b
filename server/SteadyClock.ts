import { DAY_MS, HOUR_MS, MINUTE_MS } from '../src/base/durations';

/** After this time, a jump of the machine's clock counts. */
const LASTING = 5 * MINUTE_MS;
/** A longer step ahead is a jump; a shorter one only means that the machine was busy. */
const JUMP = HOUR_MS;
/** A longer jump ahead is probably a mistake, and may be undone at once. A shorter one is a break of the server. */
const BREAK = 21 * DAY_MS;

/** The clock as it is saved, in milliseconds: the latest moment that has surely come, and the latest time that was told. */
type Saved = readonly [known: number, time: number];

/**
 * The machine's clock without its short mistakes. Such a clock may stand in 1970 until the machine has asked for the time:
 * events would end, and contests would be paid again. So when it jumps back, time runs on from the last reading until the
 * jump has lasted for five minutes.
 */
export class SteadyClock {
  private reading: number;
  /** Milliseconds since the last jump. */
  private lasted = 0;
  private known: number;
  private time: number;

  /** `machine` reads the machine's clock, in milliseconds. */
  constructor(
    private readonly machine: () => number,
    saved?: Saved,
  ) {
    this.reading = machine();
    [this.known, this.time] = saved ?? [this.reading, this.reading];
  }

  /** What a server needs that starts again. */
  get saved(): Saved {
    return [this.known, this.time];
  }

  readonly now = (): number => {
    const reading = this.machine();
    const step = reading - this.reading;
    this.reading = reading;
    const behind = this.time - reading;
    const hasJumped = step < 0 || (step >= JUMP && behind <= 0);
    this.lasted = hasJumped ? 0 : this.lasted + step;
    const isSure = this.lasted >= LASTING;
    const undoesJump = behind >= BREAK && reading >= this.known;
    if (behind > 0 && !isSure && !undoesJump) return (this.time += Math.max(0, step));
    if (isSure || reading - this.known < BREAK) this.known = reading;
    return (this.time = reading);
  };
}
