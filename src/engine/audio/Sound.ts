import type { AudioClip } from '../assets/AudioClip';
import { clock } from '../time/Clock';
import type { Timer } from '../time/Timer';
import { sounds } from './sounds';

const own = new WeakMap<AudioClip, Sound>();

/** Plays one clip; a second `play` starts it again. */
export class Sound {
  private isLooped = false;
  private loudness = 1;
  private isPlaying = false;
  /** The position in the clip at which it was last started, in seconds. */
  private from = 0;
  /** When the clip was last started, in milliseconds of the clock. */
  private since = 0;
  private end: Timer | null = null;

  constructor(readonly clip: AudioClip) {}

  /** The sound that belongs to the clip, always the same one. */
  static of(clip: AudioClip): Sound {
    let sound = own.get(clip);
    if (sound === undefined) own.set(clip, (sound = new Sound(clip)));
    return sound;
  }

  get playing(): boolean {
    return this.isPlaying;
  }

  /** The current position in the clip, in seconds. */
  get time(): number {
    const passed = this.isPlaying ? (clock.now - this.since) / 1000 : 0;
    const time = this.from + passed;
    return this.isLooped && this.clip.duration > 0 ? time % this.clip.duration : time;
  }

  /** Only for a sound that does not play: `play` then begins there. */
  set time(seconds: number) {
    this.from = seconds;
  }

  /** From 0 to 1. */
  get volume(): number {
    return this.loudness;
  }

  set volume(volume: number) {
    this.loudness = volume;
    if (this.isPlaying) sounds.speaker?.change(this);
  }

  get loop(): boolean {
    return this.isLooped;
  }

  set loop(on: boolean) {
    if (on === this.isLooped) return;
    const { time } = this;
    this.isLooped = on;
    if (!this.isPlaying) return;
    this.keepTime(time);
    sounds.speaker?.change(this);
  }

  /** Plays from the start, or from where it was paused. */
  play(): void {
    if (this.isPlaying) this.stop();
    this.isPlaying = true;
    this.keepTime(this.from);
    sounds.playing.add(this);
    sounds.speaker?.start(this);
  }

  pause(): void {
    if (!this.isPlaying) return;
    const { time } = this;
    this.stop();
    this.from = time;
  }

  stop(): void {
    if (this.isPlaying) sounds.speaker?.stop(this);
    this.finish();
  }

  /** Resets the sound. At the natural end, the speaker may be slightly behind and stops by itself. */
  private finish(): void {
    this.from = 0;
    this.isPlaying = false;
    this.end?.stop();
    sounds.playing.delete(this);
  }

  private keepTime(from: number): void {
    this.from = from;
    this.since = clock.now;
    this.end?.stop();
    this.end = this.isLooped ? null : clock.after((this.clip.duration - from) * 1000, () => this.finish());
  }
}
