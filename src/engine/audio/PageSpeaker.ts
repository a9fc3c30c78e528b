import type { Sound } from './Sound';
import { sounds } from './sounds';
import type { Samples, Speaker } from './Speaker';

/** Gives the samples of a clip by its address, or null when there are none. */
export type FetchSamples = (address: string) => Promise<Samples | null>;

interface Voice {
  readonly gain: GainNode;
  /** Null while its samples are on their way. */
  source: AudioBufferSourceNode | null;
}

/** Browsers let a page sound from the first of these on. */
const TOUCHES = ['pointerdown', 'touchend', 'click', 'keydown'];

/** The speaker of a browser page. What plays before the player's first touch is heard from then on. */
export class PageSpeaker implements Speaker {
  #context: AudioContext | null = null;
  #output: AudioNode | null = null;
  readonly #buffers = new Map<string, Promise<AudioBuffer | null>>();
  readonly #voices = new Map<Sound, Voice>();
  #isPaused = false;

  constructor(private readonly fetchSamples: FetchSamples) {
    for (const type of TOUCHES) addEventListener(type, () => this.#wake(), { capture: true, passive: true });
  }

  start(sound: Sound): void {
    const buffer = this.#buffer(sound.clip.address);
    if (this.#context === null) return;
    const gain = this.#context.createGain();
    gain.gain.value = sound.volume;
    gain.connect(this.#output!);
    const voice: Voice = { gain, source: null };
    this.#voices.set(sound, voice);
    const from = sound.time;
    void buffer.then((samples) => {
      if (this.#voices.get(sound) !== voice) return;
      if (samples !== null && sound.playing) this.#sing(sound, voice, samples, from);
      else this.stop(sound);
    });
  }

  change(sound: Sound): void {
    const voice = this.#voices.get(sound);
    if (voice === undefined) return;
    // At once would click.
    voice.gain.gain.setTargetAtTime(sound.volume, this.#context!.currentTime, 0.02);
    if (voice.source !== null) voice.source.loop = sound.loop;
  }

  stop(sound: Sound): void {
    const voice = this.#voices.get(sound);
    if (voice === undefined) return;
    this.#voices.delete(sound);
    voice.source?.stop();
    voice.gain.disconnect();
  }

  prepare(address: string): void {
    void this.#buffer(address);
  }

  pause(): void {
    this.#isPaused = true;
    this.#context?.suspend().catch(() => {});
  }

  resume(): void {
    this.#isPaused = false;
    this.#context?.resume().catch(() => {}); // the next touch tries again
  }

  #sing(sound: Sound, voice: Voice, buffer: AudioBuffer, from: number): void {
    const source = this.#context!.createBufferSource();
    source.buffer = buffer;
    source.loop = sound.loop;
    source.connect(voice.gain);
    source.onended = () => {
      if (this.#voices.get(sound) === voice) this.stop(sound);
    };
    source.start(0, from);
    voice.source = source;
  }

  #buffer(address: string): Promise<AudioBuffer | null> {
    let buffer = this.#buffers.get(address);
    if (buffer === undefined) this.#buffers.set(address, (buffer = this.#fetch(address)));
    return buffer;
  }

  /** Missing sound never stops anything. */
  async #fetch(address: string): Promise<AudioBuffer | null> {
    try {
      const samples = await this.fetchSamples(address);
      return samples && (await toBuffer(samples));
    } catch (error) {
      console.error(`${address}: ${String(error)}`);
      this.#buffers.delete(address); // the next one to ask tries again
      return null;
    }
  }

  #wake(): void {
    if (this.#context === null) this.#open();
    // Also after a call on the phone.
    if (!this.#isPaused && this.#context!.state !== 'running') this.resume();
  }

  #open(): void {
    this.#context = new AudioContext();
    this.#output = makeLimiter(this.#context);
    for (const sound of [...sounds.playing]) sound.play();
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

/** Keeps many sounds at once from distorting. */
function makeLimiter(context: AudioContext): AudioNode {
  const threshold = -2;
  const ratio = 20;
  const limiter = new DynamicsCompressorNode(context, {
    threshold,
    ratio,
    knee: 0,
    attack: 0.001,
    release: 0.1,
  });
  // The browser makes up for what the limiter takes from the loudest: by this many decibels.
  const added = 0.6 * -threshold * (1 - 1 / ratio);
  const level = new GainNode(context, { gain: 10 ** (-added / 20) });
  limiter.connect(level).connect(context.destination);
  return limiter;
}
