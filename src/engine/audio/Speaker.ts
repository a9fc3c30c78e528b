import type { Sound } from './Sound';

/** Makes sounds heard. Where there is none they only keep time. */
export interface Speaker {
  /** Until its end, or until it is stopped. */
  start(sound: Sound): void;
  /** It got another volume, or loops now or no longer. */
  change(sound: Sound): void;
  stop(sound: Sound): void;
  /** Gets a clip ready, so that it sounds at once when it is started. */
  prepare(address: string): void;
  /** Nobody listens: all stands still, until `resume`. */
  pause(): void;
  resume(): void;
}

/** A recording, each channel from -1 to 1. */
export interface Samples {
  readonly rate: number;
  readonly channels: readonly Float32Array<ArrayBuffer>[];
}
