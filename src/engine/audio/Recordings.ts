import { clock } from '../time/Clock';
import { sounds } from './sounds';
import type { Samples } from './Speaker';

/** Gives the samples of a clip by its address, or null when there are none. */
export type FetchSamples = (address: string) => Promise<Samples | null>;

interface Recording {
  readonly buffer: Promise<AudioBuffer | null>;
  /** Large enough to be worth freeing. */
  isLarge: boolean;
  /** By the clock. */
  usedAt: number;
}

/** Seconds of sound: all shorter ones together take little room, and are wanted at once. */
const SHORT = 10;
/** Milliseconds that a piece of music stays ready after its end. */
const KEPT = 300_000;

/** Clips ready to sound. */
export class Recordings {
  private readonly kept = new Map<string, Recording>();

  constructor(private readonly fetchSamples: FetchSamples) {}

  /** Null when the clip cannot be had: missing sound never stops anything. */
  get(address: string): Promise<AudioBuffer | null> {
    this.freeOld();
    let recording = this.kept.get(address);
    if (recording === undefined) {
      recording = { buffer: this.fetch(address), isLarge: false, usedAt: 0 };
      this.kept.set(address, recording);
    }
    recording.usedAt = clock.now;
    return recording.buffer;
  }

  private freeOld(): void {
    for (const { clip } of sounds.playing) {
      const recording = this.kept.get(clip.address);
      if (recording !== undefined) recording.usedAt = clock.now;
    }
    for (const [address, { isLarge, usedAt }] of this.kept)
      if (isLarge && clock.now - usedAt > KEPT) this.kept.delete(address);
  }

  private async fetch(address: string): Promise<AudioBuffer | null> {
    try {
      const samples = await this.fetchSamples(address);
      if (samples === null) return null;
      const buffer = await toBuffer(samples);
      this.kept.get(address)!.isLarge = buffer.duration > SHORT;
      return buffer;
    } catch (error) {
      console.error(`${address}: ${String(error)}`);
      this.kept.delete(address); // the next one to ask tries again
      return null;
    }
  }
}

/** So many samples are copied at once: a long piece of music would hold up a frame or more. */
const PORTION = 1 << 18;

async function toBuffer({ rate, channels }: Samples): Promise<AudioBuffer> {
  const { length } = channels[0]!;
  const buffer = new AudioBuffer({ length, numberOfChannels: channels.length, sampleRate: rate });
  for (let at = 0; at < length; at += PORTION) {
    if (at > 0) await new Promise((goOn) => setTimeout(goOn));
    channels.forEach((channel, i) => buffer.copyToChannel(channel.subarray(at, at + PORTION), i, at));
  }
  return buffer;
}
