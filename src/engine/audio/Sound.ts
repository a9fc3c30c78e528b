import type { AudioClip } from '../assets/AudioClip';
import { clock } from '../time/Clock';
import type { Timer } from '../time/Timer';
import { sounds } from './sounds';

const own = new WeakMap<AudioClip, Sound>();

/** Plays one clip, once at a time. */
export class Sound {
  #loop = false;
  #volume = 1;
  #playing = false;
  /** Seconds into the clip at which it starts. */
  #from = 0;
  /** When it did, by the clock. */
  #since = 0;
  #end: Timer | null = null;

  constructor(readonly clip: AudioClip) {}

  /** The clip's own player, the same each time. */
  static of(clip: AudioClip): Sound {
    let sound = own.get(clip);
    if (sound === undefined) own.set(clip, (sound = new Sound(clip)));
    return sound;
  }

  get playing(): boolean {
    return this.#playing;
  }

  /** Seconds from the start of the clip. */
  get time(): number {
    const passed = this.#playing ? (clock.now - this.#since) / 1000 : 0;
    const time = this.#from + passed;
    return this.#loop && this.clip.duration > 0 ? time % this.clip.duration : time;
  }

  /** 0 to 1. */
  get volume(): number {
    return this.#volume;
  }

  set volume(volume: number) {
    this.#volume = volume;
    if (this.#playing) sounds.speaker?.change(this);
  }

  get loop(): boolean {
    return this.#loop;
  }

  set loop(on: boolean) {
    if (on === this.#loop) return;
    const { time } = this;
    this.#loop = on;
    if (!this.#playing) return;
    this.#keepTime(time);
    sounds.speaker?.change(this);
  }

  /** From the start, or from where it was paused. */
  play(): void {
    if (this.#playing) this.stop();
    this.#playing = true;
    this.#keepTime(this.#from);
    sounds.playing.add(this);
    sounds.speaker?.start(this);
  }

  pause(): void {
    if (!this.#playing) return;
    const { time } = this;
    this.stop();
    this.#from = time;
  }

  stop(): void {
    if (this.#playing) sounds.speaker?.stop(this);
    this.#finish();
  }

  /** At its natural end the speaker may be some moments behind: it stops by itself. */
  #finish(): void {
    this.#from = 0;
    this.#playing = false;
    this.#end?.stop();
    sounds.playing.delete(this);
  }

  #keepTime(from: number): void {
    this.#from = from;
    this.#since = clock.now;
    this.#end?.stop();
    this.#end = this.#loop ? null : clock.after((this.clip.duration - from) * 1000, () => this.#finish());
  }
}
