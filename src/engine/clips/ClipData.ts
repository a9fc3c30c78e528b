import type { EasingName } from '../time/easings';

/** An animation clip as the build writes it: changes of nodes' fields over time, and methods to call. */
export interface ClipData {
  /** The duration in seconds. */
  readonly length: number;
  /** Without it the clip plays once; "swing" plays it forwards and backwards endlessly. */
  readonly wrap?: 'loop' | 'swing';
  /** The default is 1. */
  readonly speed?: number;
  readonly tracks: readonly ClipTrack[];
  readonly events?: readonly ClipEvent[];
}

export interface ClipTrack {
  /** The path from the animated node, such as "frame/icon"; "" is that node itself. */
  readonly node: string;
  /** The class name of the component that has the field; absent when the node itself has it. */
  readonly component?: string;
  readonly field: string;
  /** The keys in order of time. The first value also applies before its key, the last one after it. */
  readonly keys: readonly ClipKey[];
}

/**
 * A value at a time in seconds. Numbers, points and colours change gradually from the previous key, with the given
 * easing (by default linear); other values change at once when the time is reached.
 */
export type ClipKey = readonly [seconds: number, value: unknown, easing?: EasingName];

/** Calls the method with this name on the components of the animated node. */
export type ClipEvent = readonly [seconds: number, method: string, ...args: (string | number | boolean)[]];
