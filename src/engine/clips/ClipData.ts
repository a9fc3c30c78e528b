import type { EasingName } from '../time/easings';

/** An animation clip as its build writes it: how fields of nodes change with time, and what happens when. */
export interface ClipData {
  /** Seconds. */
  readonly length: number;
  /** Once unless given; "swing" plays forth and back without end. */
  readonly wrap?: 'loop' | 'swing';
  /** 1 unless given. */
  readonly speed?: number;
  readonly tracks: readonly ClipTrack[];
  readonly events?: readonly ClipEvent[];
}

export interface ClipTrack {
  /** Names from the animated node down, as in "frame/icon"; "" is that node itself. */
  readonly node: string;
  /** A component's class name, when the field is not the node's own. */
  readonly component?: string;
  readonly field: string;
  /** By time. Before the first key and after the last its value holds. */
  readonly keys: readonly ClipKey[];
}

/**
 * A value at a time in seconds. Numbers, points and colours move there from the key before, by the easing named
 * here (linear unless given); anything else changes when its time has come.
 */
export type ClipKey = readonly [seconds: number, value: unknown, easing?: EasingName];

/** Calls the method of that name on the components of the animated node. */
export type ClipEvent = readonly [seconds: number, method: string, ...args: (string | number | boolean)[]];
