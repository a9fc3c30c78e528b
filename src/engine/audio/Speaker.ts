import type { Sound } from './Sound';

/** Makes sounds audible. Without a speaker, sounds only keep their time. */
export interface Speaker {
  /** Plays a sound until its end, or until `stop`. */
  start(sound: Sound): void;
  /** Called when the volume or `loop` has changed. */
  change(sound: Sound): void;
  stop(sound: Sound): void;
  /** Loads a clip in advance, so that it plays without delay. */
  prepare(address: string): void;
  /** Pauses all sounds until `resume`. */
  pause(): void;
  resume(): void;
}

/** A recording; the samples of each channel are from -1 to 1. */
export interface Samples {
  readonly rate: number;
  readonly channels: readonly Float32Array<ArrayBuffer>[];
}
