/** Sums of frame times miss a round number by a hair. */
export const HAIR = 1e-6;

export const NOTHING = -1;
export const ROUND_ENDS = -2;

/** Tells what lies on the way as time goes on: cues in their order, and the end of each round. */
export class Playhead {
  /** Seconds since the start, all rounds together. */
  time = 0;
  private round = 0;
  private nextCue = 0;
  /** It has no end. */
  readonly loops: boolean;

  constructor(
    /** Seconds of a round. */
    readonly length: number,
    /** When in a round the cues come, in this order. */
    private readonly cues: readonly number[],
    loops: boolean,
  ) {
    // One without a length would go round for ever within a frame.
    this.loops = loops && length > 0;
  }

  get ended(): boolean {
    return this.round > 0 && !this.loops;
  }

  /** Where in the round it stands. */
  get place(): number {
    return tidy(this.loops ? (this.time + HAIR) % this.length : Math.min(this.time, this.length));
  }

  /** Ask again until it says `NOTHING`: the number of the next cue that has come due, or `ROUND_ENDS`. */
  next(): number {
    const isCue = this.nextCue < this.cues.length;
    const due = this.round * this.length + (isCue ? this.cues[this.nextCue]! : this.length);
    if (this.ended || this.time < due - HAIR) return NOTHING;
    if (isCue) return this.nextCue++;
    this.round++;
    this.nextCue = 0;
    return ROUND_ENDS;
  }
}

/** What falls due at a round number is then reached on time, not a frame later. */
function tidy(seconds: number): number {
  return Math.round(seconds * 1e5) / 1e5;
}

/** How far a frame goes at a speed. A broken one, which would never come to an end, counts as 1. */
export function stepAt(speed: number, dt: number): number {
  return Number.isFinite(speed) ? speed * dt : dt;
}
